/** How far a list has scrolled beyond the point up to which the whole header stays. */
function excess(y: number, hideHeight: number): number {
  'worklet';
  return Math.max(0, y - hideHeight);
}

/** Where the header stands when a list takes over at `y`: shown above a list at its top. */
export function startHeader(y: number, hideHeight: number): number {
  'worklet';
  return -Math.min(hideHeight, excess(y, hideHeight));
}

/** The header moves against the list, point by point, between 0 (shown) and -hideHeight (hidden); above a list at its top it shows. */
export function moveHeader(offset: number, previousY: number, y: number, hideHeight: number): number {
  'worklet';
  const moved = offset - (excess(y, hideHeight) - excess(previousY, hideHeight));
  return Math.min(0, Math.max(startHeader(y, hideHeight), moved));
}

/** A header that gets higher or lower stays shown, or hidden. */
export function resizeHeader(offset: number, previousHideHeight: number, y: number, hideHeight: number): number {
  'worklet';
  const kept = offset <= -previousHideHeight ? -hideHeight : offset;
  return Math.min(0, Math.max(startHeader(y, hideHeight), kept));
}
