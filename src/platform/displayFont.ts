/** The face of headings, card titles and scores comes with the app, in the weights 500 and 700. */
export const displayFont = 'Fira Sans Extra Condensed';
