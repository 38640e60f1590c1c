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
    for (const [key, member] of members) {
      if (members.size <= most) return;
      if (!isInUse(member)) members.delete(key);
    }
  }

  const get = (param: P): M => {
    const key = toKey(param);
    const known = members.get(key);
    if (known !== undefined && !lettingGo) return known;
    const member = known ?? create(param);
    members.delete(key);
    if (known === undefined && lettingGo) letGo(lettingGo);
    members.set(key, member);
    return member;
  };
  return Object.assign(get, { all: () => [...members.values()] });
}
