/** Only a browser has an address that the app was opened with. */
export const openingLink: string | null = null;
