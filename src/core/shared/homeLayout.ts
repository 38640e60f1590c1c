/** Below every section of the Home tab. */
export const HOME_SECTION_GAP = 36;
/** Between a section's title and its content. */
export const HOME_TITLE_GAP = 10;
