/*
 * Starts the app against a configuration service set to answer only after a minute, and reads from
 * the navigation container which screen it reached. Each start goes through startApp, moves fake
 * time on by 3.5 seconds, reads the route and unmounts before the next one.
 */
import { act } from 'react';
import { navigationContainerRef } from '@/core/shared/navigation';
import { setOnboardingCompleted } from '@/onboarding/onboardingProgress';
import { configService } from './configSide';
import { links } from './systemSide';

setOnboardingCompleted(true);
configService.answersAfter = 60_000;
links.opening = 'corvane://shop';
/**
 * Loading startApp loads the whole app, so it is required here: an import would run before the
 * three settings above.
 */
const { startApp } = require('./startApp') as typeof import('./startApp');

it('waits three seconds for a configuration that takes a minute, and follows the link that opened the app', async () => {
  const { root, pass } = await startApp();
  await pass(3500);
  expect(navigationContainerRef.getCurrentRoute()?.name).toBe('Shop');
  await act(async () => root.unmount());
});

it('follows the same link once more when it is pressed anew, but not when the app comes from the recent ones', async () => {
  const screens: unknown[] = [];
  // From there MainActivity comes without it (native/withFreshOpening.ts).
  for (const link of [null, 'corvane://shop']) {
    links.opening = link;
    const { root, pass } = await startApp();
    await pass(3500);
    screens.push(navigationContainerRef.getCurrentRoute()?.name);
    await act(async () => root.unmount());
  }
  expect(screens).toEqual(['Home', 'Shop']);
});
