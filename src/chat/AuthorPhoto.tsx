import { PhotoRound } from '@/components/PhotoRound';
import type { Message } from '@/services/records';
import { BrandPhotoRound } from './BrandPhotoRound';
import { useAuthor } from './useAuthor';

/** The photo of who wrote a message; the logo for what is posted under the product's name. */
export function AuthorPhoto({ message, size }: { message: Pick<Message, 'uid' | 'as_brand'>; size: number }) {
  const { name, photo } = useAuthor(message);
  if (message.as_brand) return <BrandPhotoRound size={size} />;
  return <PhotoRound name={name} source={photo ? { uri: photo } : undefined} size={size} />;
}
