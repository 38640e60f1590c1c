import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { CameraType, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';
import { addToPhotos } from './inner/addToPhotos';
import { inOwnWindow } from './inner/ownWindows';

type PickedPicture = { uri: string; width: number; height: number };

/** Where a picture comes from: the person's photos, or the front camera. */
export type PictureSource = 'gallery' | 'camera';

const OPTIONS = { mediaTypes: ['images' as const], allowsEditing: true, aspect: [1, 1] as [number, number] };

/** Lets the person choose or take a picture and cut it to a square; nothing when they don't. */
export async function pickPicture(source: PictureSource): Promise<PickedPicture | undefined> {
  if (source === 'gallery') return (await inOwnWindow(() => launchImageLibraryAsync(OPTIONS))).assets?.[0];
  const { assets } = await inOwnWindow(() => launchCameraAsync({ ...OPTIONS, cameraType: CameraType.front }));
  const taken = assets?.[0];
  if (taken) addToPhotos(taken.uri).catch(() => {});
  return taken;
}

/** The middle of a picture as a square JPEG of at most `size` pixels a side; gives its file. */
export async function compressPicture({ uri, width, height }: PickedPicture, size: number): Promise<string> {
  const side = Math.min(width, height);
  const context = ImageManipulator.manipulate(uri);
  // Where the system has no tool for it, the person has not cut it.
  if (width !== height) {
    context.crop({ originX: (width - side) / 2, originY: (height - side) / 2, width: side, height: side });
  }
  if (side > size) context.resize({ width: size, height: size });
  const image = await context.renderAsync();
  return (await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.85 })).uri;
}
