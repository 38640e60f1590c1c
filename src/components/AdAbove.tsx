import { useRef } from 'react';
import { Slot, type SlotSize } from './slots';

type AdAboveProps = {
  /** The placement. */
  unitId: string;
  /** How far the page below is scrolled. */
  getOffset: () => number | undefined;
  /** Scrolls it at once. */
  scrollTo: (offset: number) => void;
};

/** The ad above a scrolling page. What somebody reads further down stays where it is when an ad comes or goes. */
export function AdAbove({ unitId, getOffset, scrollTo }: AdAboveProps) {
  const last = useRef<number>(undefined);
  const onSizeChange = ({ height }: SlotSize) => {
    const change = height - (last.current ?? height);
    last.current = height;
    const offset = getOffset() ?? 0;
    if (change && offset > 0) scrollTo(Math.max(0, offset + change));
  };
  return <Slot name="adBanner" unitId={unitId} onSizeChange={onSizeChange} />;
}
