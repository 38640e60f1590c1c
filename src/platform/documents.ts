export * from './localServices/documents';
