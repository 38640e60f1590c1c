import { permissionsStandIn } from './standIns/permissionsStandIn';
import type { Permissions } from './types/permissions';

export * from './types/permissions';

export const permissions: Permissions = permissionsStandIn;
