/*
 * Renders the video frame against a replaced fetch and checks the shape it takes, the link it
 * opens and the input it draws nothing for. A case first sets the reply with answer, which also
 * empties the list of requested addresses, and then draws with show.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, waitFor } from '@testing-library/react';
import { outsideLog } from '@/platform/standIns/outsideLog';
import { YoutubeFrame } from './YoutubeFrame';

const LINK = 'https://youtu.be/abc123def45?t=90';
const STILL = { thumbnail_url: 'https://pictures.example/a.jpg', thumbnail_width: 480, thumbnail_height: 360 };

let asked: string[];
/**
 * Has to run before show, since it creates the list that the replaced fetch writes to. The body is
 * handed out whatever the status is; only ok and status tell a 404 from a 200.
 */
function answer(body: unknown, status = 200) {
  asked = [];
  globalThis.fetch = (async (url: string) => {
    asked.push(url);
    return { ok: status === 200, status, json: async () => body };
  }) as unknown as typeof fetch;
}

async function show(props: Parameters<typeof YoutubeFrame>[0]) {
  const view = render(<YoutubeFrame {...props} />, {
    wrapper: ({ children }) => <QueryClientProvider client={new QueryClient()}>{children}</QueryClientProvider>,
  });
  // Lets the updates that follow the first draw settle before the frame is looked up.
  await act(async () => {});
  return view.queryByTestId('youtube_frame');
}

it('shows a video in the shape of its picture and opens the whole link', async () => {
  answer(STILL);
  const frame = await show({ url: ` ${LINK} ` });
  // The lookup names the video by its watch address, while the press below opens the given link
  // without its outer spaces and with t=90 kept.
  expect(asked).toEqual([expect.stringContaining(encodeURIComponent('/watch?v=abc123def45'))]);
  await waitFor(() => expect(frame?.style.aspectRatio).toBe(String(480 / 360)));
  fireEvent.click(frame!);
  await act(async () => {});
  expect(outsideLog.entries()).toContainEqual({ kind: 'url', value: LINK });
});

// A height of 0 counts as unknown; dividing by it would give an infinite ratio instead of 16 / 9.
it.each([
  { body: STILL, status: 404 },
  { body: 'no record', status: 200 },
  { body: { ...STILL, thumbnail_height: 0 }, status: 200 },
])('shows a wide picture after $status $body', async ({ body, status }) => {
  answer(body, status);
  expect((await show({ videoId: 'abc123def45' }))?.style.aspectRatio).toBe(String(16 / 9));
});

it.each([`${LINK}&frame=no`, 'https://videos.example/a.mp4', ''])('draws nothing for "%s"', async (url) => {
  answer(STILL);
  expect(await show({ url })).toBeNull();
  expect(asked).toEqual([]);
});
