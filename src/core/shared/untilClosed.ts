import { navigationContainerRef } from './navigation';
import type { AppRouteName } from './routes';

/** Whether one of these screens lies on the stack; before there is a stack, any may come. */
export function isAnyOpen(...screens: AppRouteName[]): boolean {
  const routes = navigationContainerRef.isReady() ? navigationContainerRef.getRootState()?.routes : undefined;
  return !routes || routes.some(({ name }) => screens.some((screen) => screen === name));
}

/** Settles once none of these screens lies on the stack. */
export async function untilClosed(...screens: AppRouteName[]): Promise<void> {
  if (!isAnyOpen(...screens)) return;
  await new Promise<void>((resolve) => {
    const end = navigationContainerRef.addListener('state', () => {
      if (isAnyOpen(...screens)) return;
      end();
      resolve();
    });
  });
}
