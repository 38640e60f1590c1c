import { useState } from 'react';
import { BlockImage } from '@/components/blocks';
import type { ImageData } from '@/services/records';
import { testBox } from '@/theme';
import { ratioOf } from './pictures';

/** The picture of a post. Its frame keeps the form that it appeared with. */
export function NewsPicture({ image_data }: { image_data: ImageData }) {
  const [frame, setFrame] = useState(() => ({ src: image_data.src, aspectRatio: ratioOf(image_data) }));
  if (frame.src !== image_data.src) setFrame({ src: image_data.src, aspectRatio: ratioOf(image_data) });
  return (
    <BlockImage
      {...testBox('news_item_image')}
      source={{ image_data, type: 'src' }}
      style={{ aspectRatio: frame.aspectRatio }}
    />
  );
}
