export { remoteConfig } from './localServices/remoteConfig';
export type * from './types/remoteConfig';
