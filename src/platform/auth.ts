export * from './localServices/auth';
