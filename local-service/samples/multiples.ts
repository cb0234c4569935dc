/** A concept for each number, so that a search for them has several pages. By encoded id. */
export const multiples = new Map(
  Array.from({ length: 98 }, (_, place) => [`MAT.ARI.${202 + place}`, place + 2] as const),
);
