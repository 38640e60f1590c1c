import type { Core } from './core.ts';

/** How often the post was seen in the news feed. */
export const viewsOf = ({ documents }: Core, post: string): number =>
  Number(documents.read(`newsFeedStats/${post}`)?.count ?? 0);

/** One call is one view, whatever it says. */
export function countView(core: Core, post: string): { count: number } {
  const count = viewsOf(core, post) + 1;
  core.documents.put(`newsFeedStats/${post}`, { count });
  return { count };
}
