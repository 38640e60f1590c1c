/**
 * The folders of src, from the ground up: each may import those before it.
 * Features stand side by side and take each other's public files, which lie
 * directly in a feature's folder.
 */
export const ground = ['platform', 'core', 'services', 'i18n', 'theme', 'components'];
export const features = [
  'account',
  'onboarding',
  'events',
  'boxers',
  'news',
  'likes',
  'chat',
  'comments',
  'notifications',
  'places',
  'scorecards',
  'ads',
  'hub',
  'shop',
  'admin',
];
/** Nothing imports these. */
export const top = ['app', 'gallery', 'testing'];
/** These see private files too, as tests do. */
export const insiders = ['gallery', 'testing'];
