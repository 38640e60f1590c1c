/** Only a browser has a key that stands for the back button. */
export function onBackKey(_press: () => void): void {}
