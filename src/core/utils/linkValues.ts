/** What a link may give as a text… */
export const isLinkText = (value: unknown): value is string => typeof value === 'string' && value.trim() !== '';

/** …and as one part of its path. */
export const isLinkSegment = (value: unknown): value is string => isLinkText(value) && !value.includes('/');
