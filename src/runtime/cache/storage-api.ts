/** A storage like the web view's own, in memory. It belongs to whoever makes it. */
export function storageAPI(): Storage {
  let table: Record<string, string> = Object.create(null);
  return {
    get length() {
      return Object.keys(table).length;
    },
    key: (position) => Object.keys(table)[position] ?? null,
    getItem: (key) => table[key] || null,
    setItem(key, value) {
      table[key] = value || "";
    },
    removeItem(key) {
      delete table[key];
    },
    clear() {
      table = Object.create(null);
    },
  };
}

/** Puts two such storages in place of the page's own, so that what runs from now on leaves no trace there. */
export function createMockStores(): void {
  const page = globalThis as { window?: Partial<Window> };
  page.window ??= {};
  const { window } = page;
  const stores = { localStorage: storageAPI(), sessionStorage: storageAPI() };
  try {
    Object.assign(window, stores);
  } catch {
    // Where a browser doesn't let the storages be replaced, they take over the operations of these.
    Object.setPrototypeOf(window.localStorage, stores.localStorage);
    Object.setPrototypeOf(window.sessionStorage, stores.sessionStorage);
  }
}
