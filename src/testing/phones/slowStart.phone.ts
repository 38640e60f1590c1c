import { act } from 'react';
import { navigationContainerRef } from '@/core/shared/navigation';
import { setOnboardingCompleted } from '@/onboarding/onboardingProgress';
import { configService } from './configSide';
import { startApp } from './startApp';
import { links } from './systemSide';

it('waits three seconds for a configuration that takes a minute, and opens the link that it was opened with', async () => {
  setOnboardingCompleted(true);
  configService.answersAfter = 60_000;
  links.opening = 'corvane://shop';
  const { root, pass } = await startApp();
  await pass(3500);
  expect(navigationContainerRef.getCurrentRoute()?.name).toBe('Shop');
  await act(async () => root.unmount());
});
