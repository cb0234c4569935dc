import { arithmeticWidget } from "./widget";

type Widget = ReturnType<typeof arithmeticWidget>;

/** Puts the operations of a widget on the window, for host pages that start it by name. */
export function publishArithmetic(): Widget {
  const widget = arithmeticWidget();
  Object.assign(globalThis, widget);
  return widget;
}
