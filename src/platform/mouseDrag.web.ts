/** Movements shorter than this are a press. */
const SLOP = 6;

type Drag = { row: Element; pointerX: number; scrollLeft: number };

const isRow = (element: Element) =>
  element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX);

function findRow(target: EventTarget | null): Element | undefined {
  let element = target instanceof Element && !target.closest('input, textarea') ? target : null;
  while (element && !isRow(element)) element = element.parentElement;
  return element ?? undefined;
}

/** Lets a mouse drag what scrolls sideways, like a finger: its wheel only turns up and down. */
export function dragRowsByMouse(): void {
  let drag: Drag | undefined;
  let isDragged = false;

  const prevent = (event: Event) => {
    if (!isDragged) return;
    event.preventDefault();
    event.stopPropagation();
  };

  addEventListener('pointerdown', ({ pointerType, button, target, clientX }) => {
    const row = pointerType === 'mouse' && button === 0 ? findRow(target) : undefined;
    drag = row && { row, pointerX: clientX, scrollLeft: row.scrollLeft };
  });
  addEventListener('pointermove', ({ clientX, buttons }) => {
    if (!drag || buttons === 0) return;
    const moved = clientX - drag.pointerX;
    isDragged ||= Math.abs(moved) > SLOP;
    if (isDragged) drag.row.scrollLeft = drag.scrollLeft - moved;
  });
  addEventListener('pointerup', () => {
    drag = undefined;
    // The click of this very release comes first.
    setTimeout(() => (isDragged = false));
  });
  addEventListener('click', prevent, true);
  addEventListener('selectstart', (event) => drag && event.preventDefault());
  addEventListener('dragstart', (event) => drag && event.preventDefault());
}
