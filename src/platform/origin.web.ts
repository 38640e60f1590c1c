const page = globalThis.location?.origin;
const isPage = page !== undefined && page !== 'null' && page !== 'http://localhost';

export const servicesOrigin = isPage ? page : 'http://127.0.0.1:3001';

/** The page is the site here, so that its shared links really open. */
export const siteOrigin = isPage ? page : 'https://corvane.example';
