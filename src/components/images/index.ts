export { Image } from './Image';
export { ImageAspectRatio } from './ImageAspectRatio';
export { ImageWithData } from './ImageWithData';
export { NoPicture } from './NoPicture';
export { NoPortrait } from './NoPortrait';
export { PictureOr } from './PictureOr';
export { preloadImages } from './preloadImages';
export { isDefaultImage } from './sources';
