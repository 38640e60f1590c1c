import { browserChoice } from './browserChoice';

export type OS = 'android' | 'ios';

const agent = globalThis.navigator?.userAgent ?? '';

export const os: OS = browserChoice('os', ['android', 'ios'], /iPhone|iPad/.test(agent) ? 'ios' : 'android');
export const osVersion = os === 'ios' ? '18.0' : '35';
export const runtime: 'native' | 'browser' = 'browser';
