export * from './info/boxerInfo';
