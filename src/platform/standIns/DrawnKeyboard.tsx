/** Only a browser without a keyboard of its own needs a drawn one. */
export function DrawnKeyboard() {
  return null;
}
