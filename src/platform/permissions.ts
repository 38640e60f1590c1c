import type { Permissions } from './permissionNames';
import { permissionsStandIn } from './permissionsStandIn';

export * from './permissionNames';

export const permissions: Permissions = permissionsStandIn;
