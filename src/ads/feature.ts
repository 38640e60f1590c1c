import type { Feature } from '@/components/screens/feature';
import { AdRuntimeBootstrap } from './runtime/AdRuntimeBootstrap';

export const ads: Feature = { routes: {}, tabs: {}, Background: AdRuntimeBootstrap };
