import type { ReactNode } from 'react';

/** Lets the status bar follow `statusBar` over the navigation's screens, too. Only iOS needs help with that. */
export const ScreenBars = ({ children }: { children: ReactNode }): ReactNode => children;
