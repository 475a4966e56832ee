const service = `http://localhost:${process.env.SERVICE_PORT}`;
const roots = ['/league', '/sport', '/resource', '/academy/', '/payment', '/geolocation'];

export default Object.fromEntries(roots.map((root) => [root, { target: service }]));
