/** A concept for each number, so that a search for them has several pages. By encoded id. */
export const multiples = new Map(
  Array.from({ length: 98 }, (_, place) => [`MAT.ARI.${202 + place}`, place + 2] as const),
);

/** The same, a few to a topic: these make a list of topics that is longer than any screen. */
export const topicsOfMultiples = Array.from({ length: 20 }, (_, place) => {
  const concepts = [...multiples.keys()].slice(place * 5, place * 5 + 5);
  const [first, last] = [concepts[0]!, concepts.at(-1)!].map((encodedID) => multiples.get(encodedID));
  return { id: `MAT.ARI.${300 + place}`, name: `Multiples of ${first} to ${last}`, concepts };
});
