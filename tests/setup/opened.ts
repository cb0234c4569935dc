import { beforeEach } from "vitest";

/** The addresses that a page under test wanted to open: it stays where it is. */
export const opened: string[] = [];

/** The same addresses, relative to the root of our pages. */
export const openedPages = () => opened.map((address) => address.replace(`${location.origin}/`, ""));

navigation.addEventListener("navigate", (event) => {
  if (event.destination.sameDocument) return;
  event.preventDefault();
  opened.push(event.destination.url);
});

beforeEach(() => {
  opened.length = 0;
});
