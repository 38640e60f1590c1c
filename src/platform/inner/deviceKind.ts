import { browserChoice } from '../browser';

const kind = browserChoice('device', ['phone', 'tablet'], 'phone');

/** Chosen in the address, never by the window's width. */
export const isTablet = (): boolean => kind === 'tablet';
export const isTV = (): boolean => false;
