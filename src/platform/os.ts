export type OS = 'android' | 'ios';

/** The app knows these two only; a browser plays one of them. */
export const os: OS = 'android';
export const osVersion: string = '35';
export const runtime: 'native' | 'browser' = 'browser';
