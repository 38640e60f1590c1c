export type Visible = 'visible' | 'invisible' | 'deleted';

/** Moderators, the app and the service have a word of their own for what is hidden. */
export const readVisible = (status: string): Visible =>
  status === 'deleted' ? 'deleted' : ['hidden', 'invisible'].includes(status) ? 'invisible' : 'visible';

/** What was hidden twice is as gone as the stricter one says. */
export const strictest = (...told: (Visible | undefined)[]): Visible | undefined =>
  (['deleted', 'invisible'] as const).find((visible) => told.includes(visible));
