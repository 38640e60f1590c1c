export { App as AppRoot } from './App';
