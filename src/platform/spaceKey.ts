/** Properties of a switch that browsers press with the space key, as phones do by themselves. */
export const pressedBySpace: object = {};
