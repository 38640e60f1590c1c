type Entry<Post> = { post: Post; storedAt?: number };

/** What was written here and isn't listed yet by the store; `keyOf` tells by what a post is known there. */
export function createOwnPosts<Post extends { id: string }>(keyOf: (post: Post) => string = ({ id }) => id) {
  let entries: Entry<Post>[] = [];
  const keysOf = (listed: readonly Post[]) => new Set(listed.map(keyOf));
  return {
    add(post: Post): void {
      entries = [...entries, { post }];
    },
    /** It has reached the store, so it is as good as what is listed. */
    store(id: string): void {
      entries = entries.map((entry) => (entry.post.id === id ? { ...entry, storedAt: Date.now() } : entry));
    },
    remove(id: string): void {
      entries = entries.filter(({ post }) => post.id !== id);
    },
    clear(): void {
      entries = [];
    },
    unlisted(listed: readonly Post[]): Post[] {
      const keys = keysOf(listed);
      return entries.map(({ post }) => post).filter((post) => !keys.has(keyOf(post)));
    },
    /** After a look of `askedAt`: what was stored before it and still isn't listed was removed by somebody. */
    settle(listed: readonly Post[], askedAt = 0): void {
      const keys = keysOf(listed);
      entries = entries.filter(({ post, storedAt = Infinity }) => !keys.has(keyOf(post)) && storedAt >= askedAt);
    },
  };
}
