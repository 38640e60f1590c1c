import { Logo } from '@/theme/Logo';
import { OnboardingIcon } from './OnboardingIcon';

const renderLogo = () => <Logo width={48} height={48} />;

/** The badge that shows the app's mark. */
export const OnboardingLogo = () => <OnboardingIcon iconChildren={renderLogo} />;
