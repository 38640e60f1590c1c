type Text = string | null | undefined;

type AddressParts = {
  text?: Text;
  components?: { building?: Text; city?: Text; state?: Text; zip?: Text } | null;
};

/** The whole address on one line. */
export function addressFormat({ text, components }: AddressParts): string {
  const { building, city, state, zip } = components ?? {};
  return [building && `${building} `, text, ', ', city && `${city}, `, state && `${state} `, zip]
    .filter(Boolean)
    .join('');
}

/** Street and zip code only. */
export function addressFormatStreet({ text, components }: AddressParts): string {
  const { building, zip } = components ?? {};
  const street = [building, text].filter(Boolean).join(' ').trim();
  return [street, zip?.trim()].filter(Boolean).join(', ');
}
