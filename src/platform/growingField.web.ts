// A browser sets text at the top of a field that is higher, so the field is never higher than its text.
export const growingField = { rows: 1, style: { fieldSizing: 'content', height: 'auto', maxHeight: '100%' } };
