import type { Core } from './core.ts';

const RANKED = 50;

/** What a server keeps in step behind the clients' backs. */
export function keepInStep(core: Core): void {
  const { documents, nodes } = core;

  // The fans' ranking follows the fan counts.
  documents.onChange((changes) => {
    if (![...changes.keys()].some((path) => path.startsWith('boxerFans/'))) return;
    const counts = documents
      .query({ collection: 'boxerFans', order: { field: 'count', direction: 'desc' }, limit: RANKED })
      .map(({ path, data }) => [path.slice('boxerFans/'.length), data.count] as const)
      .filter(([, count]) => Number(count) > 0);
    documents.put('rankings/fanTop50', { orderedIds: counts.map(([id]) => id), counts: Object.fromEntries(counts) });
  });

  // A comment document carries its like count, by which lists are ordered.
  nodes.onChange((paths) => {
    for (const path of paths) {
      const [top, store, container, id] = path.split('/');
      const place = `${store}/${container}/comments/${id}`;
      if (top === 'likes' && documents.read(place)) {
        documents.commit([{ kind: 'update', path: place, data: { likes: nodes.read(path) ?? 0 } }]);
      }
    }
  });
}
