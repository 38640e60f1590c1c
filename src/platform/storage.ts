export * from './localServices/storage';
