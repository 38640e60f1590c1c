/** Draws what a phone's system would. */
export function StandIns(): null {
  return null;
}
