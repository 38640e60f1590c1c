import { browserChoice, userAgent } from './browser';

export type OS = 'android' | 'ios';

const likely: OS = /iPhone|iPad/.test(userAgent ?? '') ? 'ios' : 'android';

/** The app knows these two only; a browser plays one of them. */
export const os: OS = browserChoice('os', ['android', 'ios'], likely);
export const osVersion: string = os === 'ios' ? '18.0' : '35';
export const runtime: 'native' | 'browser' = 'browser';
