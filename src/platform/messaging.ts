export * from './localServices/messaging';
