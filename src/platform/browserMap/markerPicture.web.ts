export type MarkerPicture = { canvas: HTMLCanvasElement; width: number; height: number };

/** Markers that look the same share a picture. */
const pictures = new Map<string, Promise<MarkerPicture>>();

/** The page's rules for what a marker's elements are: its picture knows none of the page's style sheets. */
function rulesFor(content: HTMLElement): string {
  const elements = [content, ...content.querySelectorAll('*')];
  const classes = new Set(elements.flatMap(({ classList }) => [...classList]));
  return [...document.styleSheets]
    .flatMap(({ cssRules }) => [...cssRules])
    .filter((rule) => rule instanceof CSSStyleRule && classes.has(/^\.([\w-]+)/.exec(rule.selectorText)?.[1] ?? ''))
    .map(({ cssText }) => cssText)
    .join('');
}

async function take(content: HTMLElement): Promise<MarkerPicture> {
  const { offsetWidth: width, offsetHeight: height } = content;
  const copy = content.cloneNode(true) as HTMLElement;
  Object.assign(copy.style, { position: 'static' });
  const style = document.createElement('style');
  style.textContent = rulesFor(content);
  copy.prepend(style);
  const page = new XMLSerializer().serializeToString(copy);
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}"><foreignObject width="100%" height="100%">${page}</foreignObject></svg>`,
  )}`;
  await image.decode();
  const canvas = document.createElement('canvas');
  const ratio = globalThis.devicePixelRatio;
  canvas.width = Math.ceil(width * ratio);
  canvas.height = Math.ceil(height * ratio);
  canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height);
  return { canvas, width, height };
}

/** A picture of what a marker shows, as phones take one: a thousand drawings in the page would hold up every frame. */
export function pictureOf(content: HTMLElement): Promise<MarkerPicture> {
  const key = content.innerHTML;
  const known = pictures.get(key) ?? take(content);
  pictures.set(key, known);
  return known;
}
