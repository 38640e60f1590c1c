/** How iOS moves its keyboard, as the control points of a cubic Bézier curve. */
export const KEYBOARD_CURVE = [0.38, 0.7, 0.125, 1] as const;
