export * from './localServices/realtime';
