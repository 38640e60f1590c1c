/** Links to these pages of the web site open the app on Android. iOS reads them from the site. */
export const LINKED_PATHS = [
  '/events/',
  '/posts/',
  '/boxers/',
  '/user/',
  '/shop/',
  '/magic-link',
  '/android/auth/magic-link',
];
