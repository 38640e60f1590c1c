import { Linking } from 'react-native';

/** Before iOS 17 an address with a space, as in a phone number, opens nothing. */
const withoutSpaces = (url: string): string => url.replace(/\s/g, '%20');

export const canOpenURL = (url: string): Promise<boolean> => Linking.canOpenURL(withoutSpaces(url));

export async function openURL(url: string): Promise<void> {
  await Linking.openURL(withoutSpaces(url));
}

export const UrlLinking = {
  getInitialUrl: async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null,
  subscribe(callback: (url: string) => void): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => callback(url));
    return () => subscription.remove();
  },
};
