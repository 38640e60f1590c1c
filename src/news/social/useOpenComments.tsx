/*
 * Gives the handler that opens the comments sheet, or undefined where there is none, which a
 * comments button can take as a sign to disable itself.
 */
import type { GestureResponderEvent } from 'react-native';
import { useOpenSheet } from '@/components/screens/SheetHost';
import { holdFocus } from '@/platform/spokenFocus';
import type { NewsAttributes } from '@/services/records';
import { hasNewsSlot, NewsSlot } from '../newsSlots';

export type OpenComments = (event: GestureResponderEvent) => void;

/** Opens the comments of a post over the screen; nothing where there are none. */
export function useOpenComments({ uuid, title }: Pick<NewsAttributes, 'uuid' | 'title'>): OpenComments | undefined {
  const openSheet = useOpenSheet();
  // This return has to stay below the hook, which must run on every render.
  if (!uuid || !hasNewsSlot('commentsSheet')) return undefined;
  return (event) => {
    // Taken from the press before the sheet opens, then handed to the sheet as `returnFocus`.
    const returnFocus = holdFocus(event);
    openSheet((onClose) => <NewsSlot name="commentsSheet" {...{ onClose, uuid, title, returnFocus }} />);
  };
}
