import type { Feature } from '@/components/screens/feature';

export const likes: Feature = { routes: {}, tabs: {} };
