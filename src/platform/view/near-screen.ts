const nearScreen = new IntersectionObserver(
  (entries) => {
    for (const { isIntersecting, target } of entries) {
      if (!isIntersecting) continue;
      nearScreen.unobserve(target);
      target.dispatchEvent(new Event("near"));
    }
  },
  // The next screen is ready before a finger has moved this one away.
  { rootMargin: "100% 0px" },
);

/** The element hears the event `near`, once, when it is less than a screen away. */
export function tellWhenNear(element?: Element): void {
  if (element) nearScreen.observe(element);
}
