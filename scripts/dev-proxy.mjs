const service = `http://localhost:${process.env.SERVICE_PORT}`;
const sites = ['league', 'sport', 'resource', 'academy', 'payment', 'geolocation', 'verification'];

// With the slash at the end, because "/payments" is a page of the app.
export default Object.fromEntries(sites.map((site) => [`/${site}/`, { target: service }]));
