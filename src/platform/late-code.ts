/** The functions whose code has failed to load. */
const lost = new Set<() => Promise<unknown>>();

/** Loads code that isn't there from the start: `loadLate(() => import("./actions"))`. */
export async function loadLate<Code>(load: () => Promise<Code>): Promise<Code> {
  try {
    return await load();
  } catch (error) {
    lost.add(load);
    throw error;
  }
}

/**
 * Gets the code that was lost before, for whoever tries again. Firefox remembers a lost file for as long as the page
 * lives: where only a new page helps and there is one to be had, this one makes way for it, and the promise stays open.
 */
export async function regainCode(): Promise<void> {
  const again = await Promise.allSettled([...lost].map((load) => load()));
  if (again.every(({ status }) => status === "fulfilled")) lost.clear();
  else if (await isPageThere()) {
    location.reload();
    await new Promise(() => {});
  }
}

const isPageThere = (): Promise<boolean> =>
  fetch(location.href, { method: "HEAD", cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );
