type Text = string | null | undefined;

type AddressParts = {
  text?: Text;
  components?: { building?: Text; city?: Text; state?: Text; zip?: Text } | null;
};

/** Those parts that there are. */
const join = (between: string, ...parts: Text[]): string =>
  parts
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(between);

/** The whole address on one line. */
export function addressFormat({ text, components }: AddressParts): string {
  const { building, city, state, zip } = components ?? {};
  return join(', ', join(' ', building, text), city, join(' ', state, zip));
}

/** Street and zip code only. */
export function addressFormatStreet({ text, components }: AddressParts): string {
  const { building, zip } = components ?? {};
  return join(', ', join(' ', building, text), zip);
}
