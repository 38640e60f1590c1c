import type { LayoutChangeEvent } from 'react-native';

const scrolls = (node: Element) => /auto|scroll/.test(getComputedStyle(node).overflowY);

export function keepFocusAbove({ nativeEvent }: LayoutChangeEvent): void {
  let node = (nativeEvent as unknown as { target: Element }).target.parentElement;
  while (node && !scrolls(node)) node = node.parentElement;
  if (node) node.style.scrollPaddingBottom = `${nativeEvent.layout.height}px`;
}
