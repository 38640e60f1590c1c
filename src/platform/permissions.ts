import type { Permissions } from './types/permissions';
import { permissionsStandIn } from './standIns/permissionsStandIn';

export * from './types/permissions';

export const permissions: Permissions = permissionsStandIn;
