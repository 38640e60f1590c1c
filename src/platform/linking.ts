import { emitAppState } from './appState';
import { openingLink } from './browser';
import { createListeners } from './inner/listeners';
import { os } from './os';
import { outsideLog } from './standIns/outsideLog';
import { systemUi } from './standIns/systemUi';

const OWN_SCHEME = 'corvane:';
const SCHEMES = ['http:', 'https:', 'mailto:', 'tel:', 'sms:', OWN_SCHEME, os === 'ios' ? 'maps:' : 'geo:'];

const links = createListeners<string>();
const schemeOf = (url: string): string => /^[a-z][\w+.-]*:/i.exec(url)?.[0].toLowerCase() ?? '';

export const canOpenURL = async (url: string): Promise<boolean> => SCHEMES.includes(schemeOf(url));

/** Plays a link that reaches the running app. */
export const receiveLink = (url: string): void => links.emit(url);

/** Leaves the app for the one that opens the address; rejects when none does. */
export async function openURL(url: string): Promise<void> {
  if (!(await canOpenURL(url))) throw new Error(`Unable to open URL: ${url}`);
  outsideLog.add('url', url);
  if (schemeOf(url) === OWN_SCHEME) return receiveLink(url);
  emitAppState('background');
  systemUi.show({
    look: 'page',
    title: 'Outside the app',
    message: 'A phone now shows this in the app that opens it.',
    fields: [{ label: 'Address', value: url }],
    link: /^https?:/i.test(url) ? url : undefined,
    buttons: [{ text: 'Back to Corvane' }],
    isCancelable: true,
    onAnswer: () => emitAppState('active'),
  });
}

/** The links that open the app. */
export const UrlLinking = {
  getInitialUrl: async (): Promise<string | null> => openingLink,
  subscribe(callback: (url: string) => void): () => void {
    return links.add(callback).remove;
  },
};
