import { callLate } from "../platform/late-code";

export type Late = typeof import("./late-members");

const load = () => import("./late-members");

/** Members of the shell whose code comes with the first call. */
export const onDemand = <Name extends keyof Late>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, callLate(load, name)])) as Pick<Late, Name>;
