export type StandInAnswer = { status?: number; body?: unknown; text?: string; headers?: Record<string, string> };

/** After a failure the app asks whether the service is down, sooner or later. */
const isLight = ({ headers }: RequestInit) => headers !== undefined && 'Cache-Control' in headers;

/** A stand-in for the network, for tests: answers by path, or fails on the way when it is offline. */
export function standInContentService() {
  const requests: {
    url: string;
    headers: Record<string, string>;
    method?: string;
    body?: string;
    signal?: AbortSignal;
  }[] = [];
  const service = {
    requests,
    isOffline: false,
    /** Requests stay without an answer. */
    isSilent: false,
    /** How long an answer takes, in ms. */
    delay: 0,
    /** Gives the answer's status and JSON body, or the text that comes in its place. */
    answer: (_path: string): StandInAnswer => ({ status: 404, body: { error: 'Not found' } }),
    /** What was asked for, without host and language. */
    asked: () =>
      requests.map(({ url }) => url.replace(/^.*\/(?:live|stage|local)\/api/, '').replace(/[?&]lang=\w+/, '')),
  };
  globalThis.fetch = (async (url: string, init: RequestInit = {}) => {
    if (!isLight(init)) requests.push({ url, ...init } as (typeof requests)[number]);
    if (service.isOffline) throw new TypeError('Failed to fetch');
    if (service.isSilent) await new Promise(() => {});
    if (service.delay) await new Promise((resolve) => setTimeout(resolve, service.delay));
    const { status = 200, body, text = JSON.stringify(body), headers = {} } = service.answer(new URL(url).pathname);
    return {
      status,
      statusText: '',
      ok: status >= 200 && status < 300,
      headers: { get: (name: string) => headers[name] ?? null },
      text: async () => text,
      json: async () => JSON.parse(text),
    };
  }) as unknown as typeof fetch;
  return service;
}
