/** The phone's own system draws everything. */
export function StandIns() {
  return null;
}
