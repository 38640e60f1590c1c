import type { TextStyle } from 'react-native';

export const BOXERS_BLOCK_MAX_WIDTH = 300;
export const BOXERS_BLOCKS_GAP = 16;

/** Pictures stand below each other next to "#1" and "#50". */
export const RANK_STYLE = { fontVariant: ['tabular-nums'], minWidth: 27 } satisfies TextStyle;
