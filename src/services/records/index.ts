export type * from './boxer';
export type * from './catalog';
export type * from './event';
export type * from './image';
export type * from './list';
export type * from './place';
export type * from './poll';
export type * from './post';
