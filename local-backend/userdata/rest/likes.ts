import type { Core } from '../core.ts';
import { invalid, type Call, type Route } from './routes.ts';

export type Likes = ReturnType<typeof createLikes>;

/** Likes given through the service, by item: who likes it, and who took a like back. */
export type LikeRecord = { earlier: number; by: Record<string, boolean> };

/**
 * Posts and chat messages are also liked on the realtime side. Both sides of one like reach this process one after
 * the other, so the service counts the realtime counter and corrects it by what it knows better.
 */
export function createLikes(core: Core) {
  const records = core.journal.table<LikeRecord>('likes');
  const messages = core.journal.table<{ chat_id: string; firestore_id: string | null }>('messages');

  const placeOf = (type: string, id: string): string | undefined => {
    if (type === 'post') return `news/_/${id}`;
    if (type !== 'chat_message') return undefined;
    for (const { chat_id, firestore_id } of messages.values()) if (firestore_id === id) return `chat/${chat_id}/${id}`;
    return undefined;
  };

  const stateOf = (type: string, id: string, uid: string, place = placeOf(type, id)) => {
    const record = records.get(`${type}:${id}`) ?? { earlier: 0, by: {} };
    const hasFlag = (user: string) => place !== undefined && core.nodes.read(`users/${user}/likes/${place}`) === true;
    const counter = place ? Number(core.nodes.read(`likes/${place}`) ?? 0) : record.earlier;
    const corrections = Object.entries(record.by).map(([user, likes]) => Number(likes) - Number(hasFlag(user)));
    return {
      like_count: Math.max(
        0,
        corrections.reduce((sum, step) => sum + step, counter),
      ),
      liked: uid ? (record.by[uid] ?? hasFlag(uid)) : false,
    };
  };

  function set(type: string, id: string, uid: string, likes: boolean) {
    const record = records.get(`${type}:${id}`) ?? { earlier: 0, by: {} };
    records.set(`${type}:${id}`, { ...record, by: { ...record.by, [uid]: likes } });
    return stateOf(type, id, uid);
  }

  return { stateOf, set };
}

const targetOf = (values: { type: unknown; id: unknown }) => {
  const { type, id } = values;
  if (type !== 'comment' && type !== 'chat_message' && type !== 'post') return invalid('target_type is unknown.');
  return typeof id === 'string' && id ? { type, id } : invalid('target_id is missing.');
};

export function likeRoutes({ answerWrite }: Core, likes: Likes): Route[] {
  const fromQuery = ({ query }: Call) => targetOf({ type: query.get('target_type'), id: query.get('target_id') });
  const fromBody = ({ body }: Call) => targetOf({ type: body.target_type, id: body.target_id });
  const answer = ({ type, id }: { type: string; id: string }, state: object) => ({
    target_type: type,
    target_id: id,
    ...state,
  });
  return [
    [
      'GET',
      '/v2/likes/me',
      'account',
      (call) => {
        const target = fromQuery(call);
        const state = likes.stateOf(target.type, target.id, call.uid);
        return state.like_count || state.liked ? answer(target, state) : null;
      },
    ],
    [
      'POST',
      '/v2/likes',
      'account',
      (call) => {
        const target = fromBody(call);
        return answerWrite(answer(target, likes.set(target.type, target.id, call.uid, true)));
      },
    ],
    [
      'DELETE',
      '/v2/likes',
      'account',
      (call) => {
        const target = fromQuery(call);
        return answerWrite(answer(target, likes.set(target.type, target.id, call.uid, false)));
      },
    ],
  ];
}
