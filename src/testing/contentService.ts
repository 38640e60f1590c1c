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
    /** Gives the answer's status and JSON body. */
    answer: (_path: string): { status?: number; body: unknown } => ({ status: 404, body: { error: 'Not found' } }),
    /** What was asked for, without host and language. */
    asked: () =>
      requests.map(({ url }) => url.replace(/^.*\/(?:live|stage|local)\/api/, '').replace(/[?&]lang=\w+/, '')),
  };
  globalThis.fetch = (async (url: string, init: RequestInit = {}) => {
    requests.push({ url, ...init } as (typeof requests)[number]);
    if (service.isOffline) throw new TypeError('Failed to fetch');
    if (service.isSilent) await new Promise(() => {});
    if (service.delay) await new Promise((resolve) => setTimeout(resolve, service.delay));
    const { status = 200, body } = service.answer(new URL(url).pathname);
    const text = JSON.stringify(body);
    return { status, statusText: '', ok: status >= 200 && status < 300, json: async () => JSON.parse(text) };
  }) as unknown as typeof fetch;
  return service;
}
