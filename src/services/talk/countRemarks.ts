import { getCountFromServer, type Query, query, where } from '@/platform/documents';

/**
 * How many messages or comments there are. Deleted ones stay as documents: where the database can't count those by
 * themselves, they count, too.
 */
export async function countRemarks(all: Query): Promise<number> {
  const [found, deleted] = await Promise.all([
    getCountFromServer(all),
    getCountFromServer(query(all, where('visible', '==', 'deleted'))).catch(() => undefined),
  ]);
  return found.data().count - (deleted?.data().count ?? 0);
}
