/*
 * Shows the collected e-mails as one HTML page, so that a sign-in link can be followed without a
 * real mailbox. The outbox is read again at each request, so an e-mail added later appears on the
 * next load.
 */
import type { Facility } from '../http.ts';
import type { Mail } from './rest/account.ts';

/**
 * Numeric references serve both in text and inside the quoted href: "<" becomes "&#60;".
 */
const escaped = (text: string): string => text.replace(/[&<>"']/g, (char) => `&#${char.charCodeAt(0)};`);

const STYLE = `
  body { max-width: 560px; margin: 48px auto; padding: 0 16px; background: #14151d; color: #eceef5;
    font: 16px/1.5 system-ui, sans-serif; }
  article { margin: 16px 0; padding: 20px; border-radius: 16px; background: #20222e; }
  h1 { font-size: 24px; } h2, p { margin: 0 0 12px; font-size: 16px; } p { color: #a9adc0; } a { color: #6ea1ff; }`;

const letter = ({ to, link }: Mail): string => `
  <article>
    <h2>To ${escaped(to)}</h2>
    <p>Somebody asked to sign in to Corvane with this address. The link works once, for 15 minutes.</p>
    <a href="${escaped(link)}">Sign in to Corvane</a>
  </article>`;

/**
 * Newest first. map makes a new array, so reverse leaves the shared outbox in its order; an empty
 * outbox joins to "" and gets the fallback sentence.
 */
const page = (mails: readonly Mail[]): string => `<!doctype html>
<html lang="en">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>E-mails that were not sent</title>
  <style>${STYLE}</style>
  <h1>E-mails</h1>
  ${mails.map(letter).reverse().join('') || '<p>Nothing was sent since the services started.</p>'}
</html>`;

/** The e-mails that the service would have sent, to read and to follow: /services/mails. */
export const createMailbox = (outbox: readonly Mail[]): Facility => ({
  handle({ path, method }) {
    if (path !== '/services/mails' || method !== 'GET') return undefined;
    const headers = { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' };
    return { headers, body: Buffer.from(page(outbox)) };
  },
});
