/** Nothing yet: what the pause, the memory boost and the diagnostic need to remember goes here. */
export type GatesState = Record<never, never>;

export const firstGates: GatesState = {};
