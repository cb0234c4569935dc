import { arithmeticWidget } from "./widget";

type Widget = ReturnType<typeof arithmeticWidget>;

/** Puts the operations of a widget on the window, for host pages that start it by name. */
export function publishArithmetic(): Widget {
  const widget = arithmeticWidget();
  const { release, ...operations } = widget;
  Object.assign(globalThis, operations);
  return widget;
}
