/** The least width of a tablet block; it grows to one and a half times that. */
export const BLOCK_WIDTH = 320;
export const BLOCK_MARGIN_HORIZONTAL = 8;
export const BLOCK_MARGIN_VERTICAL = 8;
/** The picture of a tablet block. */
export const BLOCK_IMG_HEIGHT = 250;
