export * from './localServices/remoteConfig';
