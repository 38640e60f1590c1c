/** Sizes that the events lists, their cards and the rows made after them share. */
export const FIGHTS_BLOCKS_GAP = 16;
export const FIGHT_BLOCK_HEIGHT = 416;
export const FIGHT_BLOCK_MAX_WIDTH = 480;
export const FIGHT_BLOCK_MARGIN_VERTICAL = 8;
export const FIGHT_BLOCK_IMAGE_HEIGHT = 300;
export const FIGHT_BLOCK_INFO_HEIGHT = 72;
export const FIGHT_ITEM_HEIGHT = 130;
export const FIGHT_ITEM_HEIGHT_COMPACT = 112;
export const FIGHT_ITEM_IMAGE_SIZE = 110;
export const FIGHT_ITEM_IMAGE_SIZE_COMPACT = 88;
export const FIGHT_ITEM_MARGIN_VERTICAL = 10;
export const FIGHT_ITEM_MARGIN_HORIZONTAL = 16;
/** Below each card row, grid row and section title. */
export const FIGHT_STACK_GAP = 10;
/** Above every section title but the first. */
export const FIGHT_SECTION_GAP = 28;
export const FIGHTS_SECTION_TITLE_INSET = 16;
