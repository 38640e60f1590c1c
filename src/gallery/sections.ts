/*
 * Pairs the name of each section with a function that loads it. Importing the list runs none of
 * the section modules, since a dynamic import starts only when its load is called. The array
 * itself is exported, so another module can push its own entries onto it.
 */
import type { ComponentType } from 'react';

export type GallerySection = {
  /**
   * May hold spaces: URLSearchParams writes 'title bars' as title+bars and reads it back
   * unchanged.
   */
  name: string;
  /**
   * Resolves to the whole module, so a section has to be the default export of its file and must
   * do without required props.
   */
  load: () => Promise<{ default: ComponentType }>;
  /** Scrolls by itself, like a screen. */
  isScreen?: boolean;
};

/** Everything the gallery shows; each room adds its own. */
export const sections: GallerySection[] = [
  { name: 'colours', load: () => import('./sections/Colours') },
  { name: 'fonts', load: () => import('./sections/Fonts') },
  { name: 'icons', load: () => import('./sections/Icons') },
  { name: 'artwork', load: () => import('./sections/Artwork') },
  { name: 'buttons', load: () => import('./sections/Buttons') },
  { name: 'panels', load: () => import('./sections/Panels') },
  { name: 'fields', load: () => import('./sections/Fields') },
  { name: 'choices', load: () => import('./sections/Choices') },
  { name: 'title bars', load: () => import('./sections/TitleBars') },
  { name: 'texts', load: () => import('./sections/Texts') },
  { name: 'blocks', load: () => import('./sections/Blocks') },
  { name: 'loading', load: () => import('./sections/Loading') },
  { name: 'docked input', load: () => import('./sections/DockedInput'), isScreen: true },
  { name: 'header', load: () => import('./sections/Header'), isScreen: true },
  { name: 'broken screen', load: () => import('./sections/Broken'), isScreen: true },
  { name: 'device', load: () => import('./sections/Device') },
  { name: 'user data', load: () => import('./sections/UserData') },
];
