type Rgba = [red: number, green: number, blue: number, alpha: number];

function parse(colour: string): Rgba {
  const hex = /^#([\da-f]{3,4}|[\da-f]{6}|[\da-f]{8})$/i.exec(colour)?.[1];
  if (hex) {
    const size = hex.length < 6 ? 1 : 2;
    const channel = (index: number) => {
      const part = hex.slice(index * size, index * size + size);
      return parseInt(part.padEnd(2, part) || 'ff', 16);
    };
    return [channel(0), channel(1), channel(2), channel(3) / 255];
  }
  const [red = 0, green = 0, blue = 0, alpha = 1] =
    /^rgba?\(([^)]*)\)$/.exec(colour)?.[1]?.split(',').map(Number) ?? [];
  return [red, green, blue, alpha];
}

const round = (value: number) => Math.round(value * 1000) / 1000;

/** The colour at an opacity of `amount`, or with a negative amount, less opaque by that much. */
export function opacify(colour: string, amount: number): string {
  const [red, green, blue, alpha] = parse(colour);
  return `rgba(${red}, ${green}, ${blue}, ${round(alpha * (amount < 0 ? 1 + amount : amount))})`;
}

/** The colour, more transparent by `amount`. */
export const transparentize = (colour: string, amount: number) => opacify(colour, -amount);

const luminance = ([red, green, blue]: Rgba) => {
  const [r, g, b] = [red, green, blue].map((value) => {
    const part = value / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * r + 0.7152 * g + 0.0722 * b;
};

/** Contrast from 1 to 21 of a text colour, which may be translucent, on an opaque background. */
export function contrast(text: string, background: string): number {
  const below = parse(background);
  const above = parse(text);
  const seen = above.map((value, index) => (index < 3 ? value * above[3] + below[index]! * (1 - above[3]) : 1)) as Rgba;
  const [light, dark] = [luminance(seen), luminance(below)].sort((a, b) => b - a) as [number, number];
  return (light + 0.05) / (dark + 0.05);
}
