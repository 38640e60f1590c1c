/*
 * Puts address parts on one line by nested joins: spaces within a group, commas between groups.
 */
import { joinPresent } from './joinPresent';

type Text = string | null | undefined;

type AddressParts = {
  text?: Text;
  components?: { building?: Text; city?: Text; state?: Text; zip?: Text } | null;
};

/** The whole address on one line. */
export function addressFormat({ text, components }: AddressParts): string {
  const { building, city, state, zip } = components ?? {};
  // Building 12, text Main St, city Reno, state NV and zip 89501 give "12 Main St, Reno, NV
  // 89501".
  return joinPresent([joinPresent([building, text], ' '), city, joinPresent([state, zip], ' ')], ', ');
}

/** Street and zip code only. */
export function addressFormatStreet({ text, components }: AddressParts): string {
  const { building, zip } = components ?? {};
  return joinPresent([joinPresent([building, text], ' '), zip], ', ');
}
