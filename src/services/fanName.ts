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
/** Blanks, marks, emojis and what nobody sees. */
const BETWEEN = '[^\\p{Ll}\\p{Lo}\\p{N}]*';
const BRAND = new RegExp(`^${['', ...LETTERS.map((letters) => `[${letters}]`), ''].join(BETWEEN)}$`, 'u');
const OFFICE = /official|verified|support|admin|team|app|the|tm/g;

/** Whether a name can be taken for the product's own. */
export const readsLikeBrand = (name: string): boolean =>
  BRAND.test(name.normalize('NFKD').toLowerCase().replace(OFFICE, ''));

/** The name that a fan has chosen, as others read it: empty when there is none, or when it would be the product's. */
export function fanName(text: string): string {
  const name = oneLine(text);
  return readsLikeBrand(name) ? '' : name;
}
