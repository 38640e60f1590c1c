/*
 * Serves a flat record of texts as configuration and lets a POST to the control path replace what
 * was set. The set values live in memory and are written to config.json, which is read once when
 * the facility is created. An answer lays them over the prepared values, so a set key hides a
 * prepared one of the same name.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { HttpError, originOf, type Facility, type FacilityContext } from '../http.ts';
import { HOW_TO_SCORE } from './howToScore.ts';

type Values = Record<string, string>;

function isValues(value: unknown): value is Values {
  return (
    value !== null &&
    typeof value === 'object' &&
    !Array.isArray(value) &&
    Object.values(value).every((item) => typeof item === 'string')
  );
}

/** Every third interstitial of a placement is this sponsor's page. */
const sponsorOf = (origin: string) => ({
  title: 'From our sponsor Ironbell',
  scriptSrc: `${origin}/media/ads/sponsor.js`,
  scriptSrcHorizontal: `${origin}/media/ads/sponsor_wide.js`,
  countries: ['US', 'GB', 'DE', 'ES', 'FR', 'IT', 'JP', 'PL', 'RU', 'UA', 'SA'],
  showForViews: 3,
});

/** What differs here from the app's own defaults from the start. */
const preparedFor = (origin: string): Values => ({
  howToScoreText: HOW_TO_SCORE,
  sponsorInterstitialAd: JSON.stringify({
    reminder: sponsorOf(origin),
    foreground: { unitIdParent: 'reminder' },
  }),
});

/** Remote configuration: only what was set here differs from the app's own defaults. */
export function createConfigFacility(context: FacilityContext): Facility {
  const file = join(context.dataDir, 'config.json');
  let values: Values = {};
  // A fresh start ignores the stored file but leaves it in place until the next POST overwrites
  // it.
  if (!context.fresh) {
    try {
      const stored: unknown = JSON.parse(readFileSync(file, 'utf8'));
      if (isValues(stored)) values = stored;
    } catch {
      // Nothing was set yet.
    }
  }

  return {
    async handle(request) {
      if (request.path === '/services/config' && request.method === 'GET') {
        return { body: { ...preparedFor(originOf(request)), ...values } };
      }
      if (request.path === '/services/control/config' && request.method === 'POST') {
        const next = await request.json();
        if (!isValues(next)) throw new HttpError(400, 'BAD_VALUES', 'Send a record of texts.');
        // The record is replaced, not merged: a key missing from the new one falls back to its
        // prepared value.
        values = next;
        writeFileSync(file, JSON.stringify(values, null, 2));
        return { body: values };
      }
      return undefined;
    },
  };
}
