import { Linking } from 'react-native';

export const canOpenURL = (url: string): Promise<boolean> => Linking.canOpenURL(url);

export async function openURL(url: string): Promise<void> {
  await Linking.openURL(url);
}

export const UrlLinking = {
  getInitialUrl: async (): Promise<string | null> => (await Linking.getInitialURL()) ?? null,
  subscribe(callback: (url: string) => void): () => void {
    const subscription = Linking.addEventListener('url', ({ url }) => callback(url));
    return () => subscription.remove();
  },
};
