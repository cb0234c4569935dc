import { loadLate, regainCodeUnasked } from "../../platform/late-code";

type Editing = typeof import("./editing");

let loaded: Editing | undefined;
let loading: Promise<Editing> | undefined;

/** The editor's code, once it is there. */
export const editing = (): Editing | undefined => loaded;

/** Asks for it until it comes: without it, nobody could write. */
export function loadEditing(): Promise<Editing> {
  loading ??= load();
  return loading;
}

const PAUSE = 3000;

async function load(): Promise<Editing> {
  for (;;) {
    try {
      loaded = await loadLate(() => import("./editing"));
      return loaded;
    } catch {
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
      await regainCodeUnasked();
    }
  }
}
