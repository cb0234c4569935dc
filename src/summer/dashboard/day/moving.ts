/** Milliseconds. The ring has been seen to fill; then the card goes, and is there. */
const REST = 2500;
const MOVE = 1000;

/** After a rest, `rearrange` draws the cards in another order, and each goes to its new place before one's eyes. */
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
