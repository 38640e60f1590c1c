type LettingGo<M> = {
  /** So many members stay at hand, besides those in use. */
  most: number;
  isInUse: (member: M) => boolean;
};

type KeyedFamily<P, M> = ((param: P) => M) & {
  /** Those made so far and not let go. */
  all: () => M[];
};

/** Members made on first use and found again by a text made from the parameter. */
export function keyedFamily<P, M>(
  toKey: (param: P) => string,
  create: (param: P) => M,
  lettingGo?: LettingGo<M>,
): KeyedFamily<P, M> {
  /** Those used last stand last. */
  const members = new Map<string, M>();

  function letGo({ most, isInUse }: LettingGo<M>): void {
    const idle = [...members].filter(([, member]) => !isInUse(member));
    for (const [key] of idle.slice(0, Math.max(0, idle.length - most))) members.delete(key);
  }

  const get = (param: P): M => {
    const key = toKey(param);
    const known = members.get(key);
    if (known !== undefined && !lettingGo) return known;
    const member = known ?? create(param);
    members.delete(key);
    members.set(key, member);
    if (known === undefined && lettingGo) letGo(lettingGo);
    return member;
  };
  return Object.assign(get, { all: () => [...members.values()] });
}
