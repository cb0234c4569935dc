/** Seconds that a quiz runs whose author has set no limit. */
export const usualQuizTime = (questions: number) => 120 * questions;
