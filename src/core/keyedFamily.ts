/** Members made on first use and found again by a text made from the parameter. */
export function keyedFamily<P, M>(toKey: (param: P) => string, create: (param: P) => M): (param: P) => M {
  const members = new Map<string, M>();
  return (param) => {
    const key = toKey(param);
    let member = members.get(key);
    if (member === undefined) members.set(key, (member = create(param)));
    return member;
  };
}
