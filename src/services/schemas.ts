import * as v from 'valibot';

/*
 * What a service sends is read by a schema, so that a record which can't be read costs itself, not
 * its list. A field of another kind counts as missing; a record is only left out when it lacks
 * what it can't be used without.
 */

export type Schema = v.GenericSchema<unknown, unknown>;

/** What a schema can read of a value; nothing when it can't be used. */
export function read<Wanted extends Schema>(schema: Wanted, value: unknown): v.InferOutput<Wanted> | undefined {
  const { success, output } = v.safeParse(schema, value, { abortEarly: true });
  return success ? output : undefined;
}

// Needed: without them the record around them is left out.

export const neededText = v.union([v.string(), v.pipe(v.number(), v.transform(String))]);

export const neededNumber = v.union([
  v.number(),
  v.pipe(v.string(), v.trim(), v.nonEmpty(), v.transform(Number), v.number()),
]);

/** Of its entries only those that can be read. */
export const neededList = <Entry extends Schema>(entry: Entry) =>
  v.pipe(
    v.array(v.unknown()),
    v.transform((entries) =>
      entries.map((value) => read(entry, value)).filter((value): value is v.InferOutput<Entry> => value !== undefined),
    ),
  );

/** Of its members only those that can be read. */
export const neededMap = <Member extends Schema>(member: Member) =>
  v.pipe(
    v.record(v.string(), v.unknown()),
    v.transform((members): Record<string, v.InferOutput<Member>> =>
      Object.fromEntries(
        Object.entries(members).flatMap(([key, value]) => {
          const known = read(member, value);
          return known === undefined ? [] : [[key, known]];
        }),
      ),
    ),
  );

// Always there: empty when it wasn't sent.

export const text = v.fallback(neededText, '');

export const list = <Entry extends Schema>(entry: Entry) => v.fallback(neededList(entry), []);

// Only when it was sent.

/** As it was sent, null too. */
export const sent = <Value extends Schema>(value: Value) => v.fallback(v.nullish(value), undefined);

/** As it was sent, or absent. */
export const optional = <Value extends Schema>(value: Value) => v.fallback(v.optional(value), undefined);

export const sentText = sent(neededText);
export const sentNumber = sent(neededNumber);
