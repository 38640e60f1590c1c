export interface ImageData {
  /** The full picture; the thumbnail's address when only that is known. */
  src: string;
  thumb_src: string;
  /** Pixels, 0 when unknown. */
  width: number;
  height: number;
  /** Posts only: when the post was last changed. */
  updated_at?: string;
}
