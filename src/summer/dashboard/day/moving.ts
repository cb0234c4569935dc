/** Milliseconds: first for the ring to fill, then for the card to move. */
const REST = 2500;
const MOVE = 1000;

/** Waits, lets `rearrange` draw the cards in their new order, and moves each visibly to its new place. */
export function moveFinished(rearrange: () => unknown): void {
  setTimeout(() => {
    const cards = [...document.querySelectorAll<HTMLElement>("#practiceCardContainer > li")];
    const before = cards.map(placeOf);
    rearrange();
    for (const [index, card] of cards.entries()) {
      const [old, now] = [before[index]!, placeOf(card)];
      const way = `${old.left - now.left}px ${old.top - now.top}px`;
      card.animate({ translate: [way, "0 0"] }, { duration: MOVE, easing: "ease-in-out" });
    }
  }, REST);
}

const placeOf = (card: HTMLElement) => card.getBoundingClientRect();
