/** A page of the league's web site, in the app's colours. Both parameters are markup. */
export const webPage = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>
  body { margin: 0 auto; max-width: 30rem; padding: 1.5rem 1rem; font: 1rem/1.5 system-ui, sans-serif; color: #1c1917; }
  h1 { font-size: 1.25rem; margin: 0; }
  ul { list-style: none; padding: 0; }
  li { display: flex; align-items: center; gap: 0.75rem; padding: 0.5rem 0; border-top: 1px solid #e7e5e4; }
  img { width: 2.5rem; height: 2.5rem; }
  span { margin-left: auto; text-align: right; font-variant-numeric: tabular-nums; }
  a { display: inline-block; margin: 1rem 0.5rem 0 0; padding: 0.75rem 1.25rem; border-radius: 0.5rem; background: #b4481a; color: #fff; font-weight: 600; text-decoration: none; }
</style>
<h1>${title}</h1>
${content}
</html>
`;
