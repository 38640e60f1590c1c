import type { TextLine } from '../Text';

const MIN_FONT_SIZE = 4;

type TextJob = {
  node: HTMLElement;
  numberOfLines?: number;
  /** Shrink to fit, starting from this font size. */
  fit?: { fontSize: number; minimumScale: number };
  onLines?: (lines: TextLine[]) => void;
};

/** The first lines of a text as the browser broke them; somebody may have written thousands. */
function readLines(node: HTMLElement, limit = Infinity): TextLine[] {
  const range = node.ownerDocument.createRange();
  range.selectNodeContents(node);
  const origin = node.getBoundingClientRect();
  const lines: TextLine[] = [];
  let bottom = -Infinity;
  for (const rect of range.getClientRects()) {
    if (rect.width === 0) continue;
    const x = rect.left - origin.left;
    const y = rect.top - origin.top;
    const middle = y + rect.height / 2;
    const isBelow = middle >= bottom;
    if (isBelow && lines.length === limit) break;
    const line = isBelow ? undefined : lines.findLast((item) => middle > item.y && middle < item.y + item.height);
    if (!line) {
      lines.push({ x, y, width: rect.width, height: rect.height });
      bottom = Math.max(bottom, y + rect.height);
      continue;
    }
    const right = Math.max(line.x + line.width, x + rect.width);
    line.x = Math.min(line.x, x);
    line.width = right - line.x;
  }
  return lines.toSorted((a, b) => a.y - b.y);
}

function overflowsLine(node: HTMLElement): boolean {
  const excess = node.scrollWidth - node.clientWidth;
  if (excess !== 0 || node.clientWidth === 0) return excess > 0;
  // These widths are whole ones, and half a pixel too much cuts the last letters, too.
  const range = node.ownerDocument.createRange();
  range.selectNodeContents(node);
  return range.getBoundingClientRect().width > node.getBoundingClientRect().width + 0.05;
}

function overflows({ node, numberOfLines }: TextJob): boolean {
  if (numberOfLines === 1) return overflowsLine(node);
  return numberOfLines ? readLines(node, numberOfLines + 1).length > numberOfLines : false;
}

const jobs = new Map<HTMLElement, TextJob>();

/** Measures after the current commit and before the next paint, all texts together. */
export function measureText(job: TextJob): void {
  if (jobs.size === 0) queueMicrotask(flush);
  jobs.set(job.node, job);
}

export function forgetText(node: HTMLElement): void {
  jobs.delete(node);
}

// Reads and writes take turns in groups: one by one each text would cost a layout.
function flush() {
  const all = [...jobs.values()].filter((job) => job.node.isConnected);
  jobs.clear();
  const fitted = all.filter((job) => job.fit);
  for (const { node, fit } of fitted) node.style.fontSize = `${fit!.fontSize}px`;
  const tooLong = fitted.filter(overflows);
  const scales = tooLong.map(({ node, numberOfLines }) =>
    numberOfLines === 1 && node.clientWidth > 0 ? node.clientWidth / node.scrollWidth : 0.95,
  );
  tooLong.forEach((job, index) => shrink(job, scales[index]!));
  for (const job of all) job.onLines?.(readLines(job.node, job.numberOfLines));
}

function shrink(job: TextJob, firstScale: number) {
  const { fontSize, minimumScale } = job.fit!;
  const least = Math.max(minimumScale, MIN_FONT_SIZE / fontSize);
  // Widths come in whole pixels; a fraction too wide would still cut the last letters.
  let scale = Math.floor(firstScale * 100 - 1) / 100;
  for (;;) {
    job.node.style.fontSize = `${fontSize * Math.max(scale, least)}px`;
    if (scale <= least || !overflows(job)) return;
    scale -= 0.03;
  }
}
