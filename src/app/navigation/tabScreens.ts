/*
 * Merges the features' tabs into one record; a later feature wins a shared key.
 */
import type { ComponentType } from 'react';
import type { BottomRoutes } from '@/core/shared/routes';
import { features } from '../features';

export const tabScreens: Record<keyof BottomRoutes, ComponentType> = Object.assign(
  {},
  ...features.map(({ tabs }) => tabs),
);
