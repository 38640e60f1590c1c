export type SplashModule = { hide?: (options?: { fade: boolean }) => Promise<void> | void };

/** The launch splash. Android may have the library's module, the system's own, or both. */
export const splash: { module?: SplashModule; native?: SplashModule } = {};
