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
 * A function of a module that comes with the first call: `callLate(() => import("./actions"), "open")`. Nobody hears what
 * it returns.
 */
export const callLate = <Code, Name extends keyof Code>(load: () => Promise<Code>, name: Name): Code[Name] =>
  ((...values: unknown[]): void => {
    loadLate(load).then((code) => {
      (code[name] as (...values: unknown[]) => void)(...values);
    }, console.log);
  }) as Code[Name];

/**
 * Gets the code that was lost before, for whoever tries again. Firefox remembers a lost file for as long as the page
 * lives: where only a new page helps and there is one to be had, this one makes way for it, and the promise stays open.
 */
export const regainCode = (): Promise<void> => regain(() => true);

/**
 * The same where nobody has asked for it. While a file can't be had at all, each new page would lack it, too: one that
 * was loaded again a short while ago stays.
 */
export const regainCodeUnasked = (): Promise<void> => regain(() => !isFreshlyReloaded());

let isMakingWay = false;

/** Whether the page is being loaded again for its code: its reader didn't ask to leave it. */
export const makesWay = (): boolean => isMakingWay;

async function regain(mayLoadPage: () => boolean): Promise<void> {
  const again = await Promise.allSettled([...lost].map((load) => load()));
  if (again.every(({ status }) => status === "fulfilled")) lost.clear();
  else if (mayLoadPage() && (await isPageThere())) {
    isMakingWay = true;
    location.reload();
    await new Promise(() => {});
  }
}

const SHORT_WHILE = 5 * 60_000;

function isFreshlyReloaded(): boolean {
  const [opening] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
  return opening?.type === "reload" && performance.now() < SHORT_WHILE;
}

const isPageThere = (): Promise<boolean> =>
  fetch(location.href, { method: "HEAD", cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );
