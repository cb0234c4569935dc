/** Right answers that complete an adaptive practice, where the service names no other number. */
export const USUAL_GOAL = 10;
