/*
 * Shows one upgrade decision as an onboarding page: the decision picks the texts, the address to
 * open and whether there is a button to go on. It comes from the app's configuration, or is made
 * up when an administrator opens the route with a preview mode. Going on leaves a preview by
 * navigating back, and otherwise puts the update off and runs the registered next step.
 */
import dayjs from 'dayjs';
import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { OnboardingLogo } from '@/components/Onboarding/OnboardingLogo';
import { OnboardingPage } from '@/components/Onboarding/OnboardingPage';
import { onboardingAssets } from '@/components/Onboarding/OnboardingPreview';
import { useBackHandler } from '@/core/hooks';
import { getDefaultUpdateUrl, getDistributionChannel } from '@/core/shared/distributionChannel';
import { navigationGoBack, useAppRoute } from '@/core/shared/navigation';
import { useTranslate, type Translate } from '@/core/shared/text';
import { isUserAdminSelect } from '@/core/shared/userState';
import { device } from '@/platform/device';
import { openURL } from '@/platform/linking';
import { getVersionUpgradeDecision, runVersionUpgradeContinue, type VersionUpgradeDecision } from '../versionUpgrade';

/** What an administrator sees, whatever is configured. */
function buildPreviewDecision(mode: 'soft' | 'force'): VersionUpgradeDecision {
  const channel = getDistributionChannel();
  return {
    mode,
    recommended: device.version(),
    forceAfter: dayjs().add(14, 'days').format('YYYY-MM-DD'),
    updateUrl: getDefaultUpdateUrl(channel),
    channel,
  };
}

function getTexts(t: Translate, decision: VersionUpgradeDecision): { title: string; text?: string } {
  if (decision.mode === 'none') return { title: t('versionUpgrade.soft.title') };
  const { mode, recommended: version, forceAfter } = decision;
  if (mode === 'force') {
    return { title: t('versionUpgrade.force.title'), text: t('versionUpgrade.force.description', { version }) };
  }
  // "2030-02-01" reads "1 Feb 2030". A day that can't be parsed is shown as it was configured, and
  // an empty one stays empty, which selects the text without a date.
  const day = dayjs(forceAfter);
  const date = day.isValid() ? day.format('D MMM YYYY') : forceAfter;
  return {
    title: t('versionUpgrade.soft.title'),
    text: date
      ? t('versionUpgrade.soft.descriptionWithDate', { version, date })
      : t('versionUpgrade.soft.description', { version }),
  };
}

/** Asks to update the app; a forced update leaves no other way. */
export function VersionUpgrade() {
  const t = useTranslate();
  const isAdmin = useAtomValue(isUserAdminSelect);
  const { preview: askedPreview } = useAppRoute<'VersionUpgrade'>().params ?? {};
  const preview = isAdmin ? askedPreview : undefined;
  // Kept while the page is open: going on makes each later decision "none", and reading it again
  // on a render would take the text and the address from under the person.
  const decision = useMemo(() => (preview ? buildPreviewDecision(preview) : getVersionUpgradeDecision()), [preview]);
  const isForced = decision.mode === 'force';
  // Gives true for a real forced update only, so a forced preview doesn't hold an administrator on
  // the page.
  useBackHandler(() => isForced && !preview);

  return (
    <OnboardingPage
      picture={onboardingAssets.GetStarted}
      badge={<OnboardingLogo />}
      {...getTexts(t, decision)}
      titleOk={t('versionUpgrade.update')}
      onOk={() => (decision.mode === 'none' ? undefined : openURL(decision.updateUrl))}
      titleCancel={isForced ? undefined : t('versionUpgrade.continue')}
      onCancel={preview ? navigationGoBack : runVersionUpgradeContinue}
    />
  );
}
