/** Of a press that leads nowhere here: only its texts are heard, not a disabled button. */
export const noButton = {
  accessible: false,
  disabled: true,
  focusable: false,
  importantForAccessibility: 'no',
} as const;
