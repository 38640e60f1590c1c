import type { Services } from './services';

/** What somebody does through the services, without a browser. */
export async function speak(services: Services, person: string) {
  const { session } = (await services.control('userdata', { person })) as { session: { idToken: string } };
  const ask = async <Data>(path: string, body?: object): Promise<Data> => {
    const answer = await fetch(new URL(path, `${services.url}/live/api/v2/`), {
      method: body && 'POST',
      headers: { Authorization: `Bearer ${session.idToken}` },
      body: JSON.stringify(body),
    });
    // Most writes are answered with nothing.
    if (answer.status === 204) return undefined as Data;
    return ((await answer.json()) as { data: Data }).data;
  };
  return {
    ask,
    /** Comments on an event or a post, and finds the comment's id. */
    async comment(body: string, target: { target_type: string; target_id: string; parent_id?: string }) {
      await ask('comments', { ...target, body });
      const said = await ask<{ id: string; body: string }[]>(
        `comments?${new URLSearchParams({ limit: '50', ...target })}`,
      );
      return said.find((comment) => comment.body === body)!.id;
    },
    /** A young post has too few comments to scroll. */
    async commentOften(target: { target_type: string; target_id: string }) {
      for (let line = 1; line <= 8; line += 1) await ask('comments', { ...target, body: `Earlier ${line}` });
    },
    say: (chat_id: string, body: string, payload: object = {}) =>
      ask('me/chat-messages', { firestore_id: body.replaceAll(/\W/g, '-'), chat_id, body, payload }),
  };
}
