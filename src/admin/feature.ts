/*
 * Describes the admin part to the app: two routes open to administrators alone, no tabs, and a
 * background component that works without showing anything. Each screen's module is imported
 * inside a function, so it is loaded when that function is called and not with this module.
 */
import { useEffect } from 'react';
import type { Feature, RouteAccess } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { useAdminKeySelector } from '@/core/admin/flags';
import { requestLog } from '@/platform/requestLog';
import { useOpeningLink } from './useOpeningLink';

type AdminScreens = { AdminDashboard: undefined; NetworkLogger: undefined };

/**
 * Typed by the keys of the screens, so a misspelt route name fails to compile.
 */
const SCREENS: readonly (keyof AdminScreens)[] = ['AdminDashboard', 'NetworkLogger'];

const forAdmins = ({ isAdminUser }: RouteAccess) => isAdminUser;

function Background(): null {
  const isAdminUser = useAdminKeySelector('isAdminUser');
  // Runs on mount and again whenever the role changes, so the log is told of a lost role too.
  useEffect(() => requestLog.keepAnswers(isAdminUser), [isAdminUser]);
  useOpeningLink(SCREENS);
  return null;
}

export const admin: Feature<AdminScreens> = {
  routes: {
    AdminDashboard: {
      path: 'admin-dashboard',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./dashboard/AdminDashboard')).AdminDashboard),
      isOpen: forAdmins,
    },
    NetworkLogger: {
      path: 'network-logger',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./network/NetworkLoggerScreen')).NetworkLoggerScreen),
      isOpen: forAdmins,
    },
  },
  tabs: {},
  Background,
};
