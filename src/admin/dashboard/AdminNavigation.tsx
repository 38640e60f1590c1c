/*
 * Lists buttons that jump straight to screens which are otherwise hard to reach on demand, inside
 * a collapsible card. Each press only navigates; no state is kept here. The simulated news pushes
 * at the end bring their own card and their own requests.
 */
import { ButtonTitleSecondary } from '@/components/buttons';
import { useAppNavigation } from '@/core/shared/navigation';
import { testID } from '@/theme';
import { CardColumn } from '../cards/CardColumn';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';
import { NewsPushSimulationCard } from '../links/NewsPushSimulationCard';

/** Screens that the app itself opens only now and then. */
export function AdminNavigation() {
  const { navigate } = useAppNavigation();
  // Both upgrade buttons open the same route and differ only in the preview parameter, 'soft' or
  // 'force'. The route names and parameters must stay in step with the navigator's.
  return (
    <CardWithCollapsed cardTop title="Admin Navigation">
      <CardColumn>
        <ButtonTitleSecondary alt title="General Feature Survey" onPress={() => navigate('UserSurveyNavigator')} />
        <ButtonTitleSecondary
          {...testID('back_button', 'Onboarding')}
          alt
          title="Onboarding"
          onPress={() => navigate('OnboardingNavigator')}
        />
        <ButtonTitleSecondary alt title="Bar Registration QR" onPress={() => navigate('QR')} />
        <ButtonTitleSecondary
          alt
          title="Version Upgrade (soft)"
          onPress={() => navigate('VersionUpgrade', { preview: 'soft' })}
        />
        <ButtonTitleSecondary
          alt
          title="Version Upgrade (force)"
          onPress={() => navigate('VersionUpgrade', { preview: 'force' })}
        />
        <NewsPushSimulationCard />
      </CardColumn>
    </CardWithCollapsed>
  );
}
