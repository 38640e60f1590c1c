export const BOXERS_BLOCK_MAX_WIDTH = 300;
export const BOXERS_BLOCKS_GAP = 16;
