/** Tests without a browser draw none. */
export function DrawnButtons() {
  return null;
}
