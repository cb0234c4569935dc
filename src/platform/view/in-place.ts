/** For a link whose page is this one: a plain click goes on here, any other one where the browser wants it. */
export const inPlace = (open: () => void) => (event: MouseEvent) => {
  if (event.metaKey || event.ctrlKey || event.shiftKey || event.altKey) return;
  event.preventDefault();
  open();
};
