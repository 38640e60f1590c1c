/** Letters that the face lacks come from the system's. */
export const displayFont = 'Fira Sans Extra Condensed, System';

const PATIENCE = 1000;

/** The page fetches the face before the app's code, so this is hardly ever a wait. */
export const loadDisplayFont = (): Promise<unknown> =>
  Promise.race([document.fonts.ready, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
