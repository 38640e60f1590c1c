import { requestPermissionsAsync, saveToLibraryAsync } from 'expo-media-library/legacy';

const ONLY_TO_ADD = true;

/** Puts a picture among the person's own, if they let the app. */
export async function addToPhotos(uri: string): Promise<void> {
  const { granted } = await requestPermissionsAsync(ONLY_TO_ADD);
  if (granted) await saveToLibraryAsync(uri);
}
