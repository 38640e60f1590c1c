/**
 * Builds the document around a sponsor's script. Five signs of the address become entities in a
 * single pass, so a quote can't end the src attribute and no entity is escaped twice; the browser
 * reads back the address as given.
 */
const ESCAPED: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

/** The page in which a sponsor's script draws the ad. */
export const getAdFramePageHTML = ({ scriptSrc }: { scriptSrc: string }): string => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  * { box-sizing: border-box }
  html { height: 100%; overflow: hidden }
  body { width: 100%; height: 100%; margin: 0; display: flex; align-items: center; justify-content: center }
  img { width: 100%; height: 100%; border: 0; object-fit: contain }
  a { display: block; width: 100%; height: 100% }
</style>
<body><script type="text/javascript" src="${scriptSrc.replace(/[&<>"']/g, (sign) => ESCAPED[sign]!)}"></script></body>`;
