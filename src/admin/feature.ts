import type { Feature, RouteAccess } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';

export type AdminScreens = { AdminDashboard: undefined; NetworkLogger: undefined };

const forAdmins = ({ isAdminUser }: RouteAccess) => isAdminUser;

export const admin: Feature<AdminScreens> = {
  routes: {
    AdminDashboard: { screen: plainScreen(), isOpen: forAdmins },
    NetworkLogger: { screen: plainScreen(), isOpen: forAdmins },
  },
  tabs: {},
};
