export * from './localServices/functions';
