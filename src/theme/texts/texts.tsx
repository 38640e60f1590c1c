/*
 * Binds each component to its preset once at load, so its type stays the same between renders and
 * React keeps what is mounted.
 */
import { createText, createTextAnim } from './createText';

export const H1 = createText('h1');
export const H2 = createText('h2');
export const H3 = createText('h3');
export const H4 = createText('h4');
export const H5 = createText('h5');
export const LargeText = createText('large');
export const BodyText = createText('body');
export const SmallText = createText('small');
export const AnimH4 = createTextAnim('h4');
export const AnimH5 = createTextAnim('h5');
export const AnimSmallText = createTextAnim('small');
