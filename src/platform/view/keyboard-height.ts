/** Tells how much of the window's foot the phone's own keyboard covers, whenever that changes. */
export function followKeyboard(hear: (height: number) => void): void {
  const view = window.visualViewport;
  if (!view) return;
  const measure = () => {
    // On a page that is zoomed in, less is in view without any keyboard.
    const covered = view.scale === 1 ? window.innerHeight - view.height - view.offsetTop : 0;
    hear(Math.max(0, Math.round(covered)));
  };
  view.addEventListener("resize", measure);
  view.addEventListener("scroll", measure);
}
