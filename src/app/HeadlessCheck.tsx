import { AppRoot } from './AppRoot';

/** A launch that only handles a message in the background draws nothing. */
export function HeadlessCheck(props: { isHeadless?: boolean }) {
  return props.isHeadless ? null : <AppRoot />;
}
