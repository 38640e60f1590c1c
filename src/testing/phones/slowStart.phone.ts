import { act } from 'react';
import { navigationContainerRef } from '@/core/shared/navigation';
import { setOnboardingCompleted } from '@/onboarding/onboardingProgress';
import { configService } from './configSide';
import { links } from './systemSide';

setOnboardingCompleted(true);
configService.answersAfter = 60_000;
links.opening = 'corvane://shop';
const { startApp } = require('./startApp') as typeof import('./startApp');

it('waits three seconds for a configuration that takes a minute, and follows the link that opened the app', async () => {
  const { root, pass } = await startApp();
  await pass(3500);
  expect(navigationContainerRef.getCurrentRoute()?.name).toBe('Shop');
  await act(async () => root.unmount());
});
