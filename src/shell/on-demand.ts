import { loadLate } from "../platform/late-code";

export type Late = typeof import("./late-members");

/** Members of the shell whose code comes with the first call. */
export function onDemand<Name extends keyof Late>(...names: Name[]): Pick<Late, Name> {
  const call =
    (name: Name) =>
    (...values: unknown[]) =>
      void loadLate(() => import("./late-members")).then((late) =>
        (late[name] as (...values: unknown[]) => void)(...values),
      );
  return Object.fromEntries(names.map((name) => [name, call(name)])) as unknown as Pick<Late, Name>;
}
