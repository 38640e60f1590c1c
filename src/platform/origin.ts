/** Where the local services are when nothing else is said. */
export const servicesOrigin = 'http://127.0.0.1:3001';

/** The product's web site, under which shared links stand. */
export const siteOrigin = 'https://corvane.example';
