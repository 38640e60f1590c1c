const page = globalThis.location;

/** The page's address while the app loads; its start page is no link. */
export const openingLink: string | null = page && page.pathname !== '/' ? page.href : null;
