import { oneLine } from '@/core/utils/oneLine';

/** What people take for each letter of the product's name; Unicode itself knows the plain form of most others. */
const LETTERS = [
  'cсςσᴄȼƈᑕⲥꮯꓚ©🅒🅲',
  'oоοσөѳօᴏøⲟꓳ0🅞🅾',
  'rгяʀɾᖇꭱꮢꓣ®🅡🆁',
  'vνѵᴠʋᐯꮩꓦ🅥🆅',
  'aаαλᴀɑɐʌᗩꭺꓮ4@🅐🅰',
  'nиηνпողɴᑎꓠ🅝🅽',
  'eеεєσᴇɛҽꭼꓰ3€🅔🅴',
];
/** Others are blanks, marks, emojis and what nobody sees: each may stand for a letter, or for nothing. */
const SPOKEN = /[\p{Ll}\p{Lo}\p{N}]/u;
const OFFICE = /official|verified|support|admin|team|app|the|tm/g;

/** Whether a name can be taken for the product's own. */
export function readsLikeBrand(name: string): boolean {
  /** So many of its letters may have been read. */
  let read = new Set([0]);
  for (const sign of name.normalize('NFKD').toLowerCase().replace(OFFICE, '')) {
    const next = [...read].filter((count) => LETTERS[count]?.includes(sign)).map((count) => count + 1);
    read = new Set(SPOKEN.test(sign) ? next : [...read, ...next]);
  }
  return read.has(LETTERS.length);
}

/** The name that a fan has chosen, as others read it: empty when there is none, or when it would be the product's. */
export function fanName(text: string): string {
  const name = oneLine(text);
  return readsLikeBrand(name) ? '' : name;
}
