export * from './cards';
export { FightIconText } from './list/FightIconText';
export { FightItem } from './list/FightItem';
export { useGetEvents } from './list/useGetEvents';
export * from './page';
export { MemorableEvents } from './memorable/MemorableEvents';
