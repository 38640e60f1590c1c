import { Image, type ImageSourcePropType } from 'react-native';

type PixelSize = { width: number; height: number };

/** Loads a remote picture for its size. */
export const measureImage = (url: string): Promise<PixelSize> =>
  new Promise((resolve, reject) => {
    Image.getSize(
      url,
      (width, height) => resolve({ width, height }),
      (error) => reject(error ?? new Error(`Can't measure ${url}`)),
    );
  });

/** The size of a picture of the app; a browser build hands it over with the address. */
export function getAssetSize(source: unknown): PixelSize | undefined {
  const resolve = Image.resolveAssetSource as typeof Image.resolveAssetSource | undefined;
  const found = typeof source === 'object' || !resolve ? source : resolve(source as ImageSourcePropType);
  const { width, height } = (found ?? {}) as Partial<PixelSize>;
  return width && height ? { width, height } : undefined;
}
