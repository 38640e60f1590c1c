// Without imports: scripts read it, too.
export const LANGUAGES = ['en', 'ru', 'es', 'ja', 'fr', 'de', 'ar', 'it', 'pl', 'uk'] as const;

export type Language = (typeof LANGUAGES)[number];
