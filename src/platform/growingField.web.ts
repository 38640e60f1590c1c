export const growingField = { rows: 1, style: { fieldSizing: 'content' } };
