type Handler = (...values: any[]) => unknown;

interface Binding {
  handler: Handler;
  /** The object on which the handler runs; without one, it runs on the object that `on` was called on. */
  context: unknown;
  carrier: unknown;
  /** The handler that `once` was given, so that `off` finds the binding by it. */
  asked?: Handler;
}

/** A name, several names with blanks between them, or a record from names to what comes next. */
type Names = string | Record<string, unknown> | null;

/** What an object gains with `Events()`. Each operation returns the object that it was called on. */
export interface EventOperations {
  on(names: Names, handler?: unknown, context?: unknown): this;
  once(names: Names, handler?: unknown, context?: unknown): this;
  /** Takes away what matches all that is given; without anything, every binding. */
  off(names?: Names, handler?: unknown, context?: unknown): this;
  /** Calls the name's handlers, then those of "all", which get the name first. */
  trigger(names: Names, ...values: unknown[]): this;
  /** There for callers that expect it: a carrier keeps no record of others that it listens to. */
  stopListening(...values: unknown[]): this;
}

/**
 * The same operations for the object's own code, which knows each event and what goes with it:
 *
 *   const events: NamedEvents<{ submitTest: []; submitAnswer: [{ response: ShownAnswer }] }> = Events();
 */
export interface NamedEvents<Payloads extends { [Name in keyof Payloads]: unknown[] }> {
  on<Name extends keyof Payloads & string>(name: Name, handler: Hears<Payloads[Name]>): unknown;
  once<Name extends keyof Payloads & string>(name: Name, handler: Hears<Payloads[Name]>): unknown;
  trigger<Name extends keyof Payloads & string>(name: Name, ...payload: Payloads[Name]): unknown;
}
type Hears<Payload extends unknown[]> = (...payload: Payload) => unknown;

/**
 * The handlers of one page object, which others bind to what it does without its knowing them:
 *
 *   const tv = { ...members, ...Events() };
 *   tv.on("renderQuestion", openPad);
 *
 * Handlers bound or called through the copied operations and through the instance meet in one table.
 */
export function Events(): EventOperations {
  let table: Map<string, Binding[]> | null = null;

  const bind = (name: string, binding: Binding) => {
    table ??= new Map();
    table.set(name, [...(table.get(name) ?? []), binding]);
  };

  const unbind = (name: string, handler?: unknown, context?: unknown) => {
    const stays = (binding: Binding) =>
      (handler && handler !== binding.handler && handler !== binding.asked) ||
      (context && context !== binding.context);
    const left = (table?.get(name) ?? []).filter(stays);
    if (left.length > 0) table?.set(name, left);
    else table?.delete(name);
  };

  return {
    on(names, ...rest) {
      forEachName(names, rest, (name, handler, context) => {
        if (handler) bind(name, { handler: handler as Handler, context, carrier: this });
      });
      return this;
    },

    once(names, ...rest) {
      forEachName(names, rest, (name, handler, context) => {
        if (!handler) return;
        const asked = handler as Handler;
        let waiting = true;
        const wrapper = function (this: unknown, ...values: unknown[]) {
          if (!waiting) return;
          waiting = false;
          unbind(name, wrapper);
          asked.apply(this, values);
        };
        bind(name, { handler: wrapper, asked, context, carrier: this });
      });
      return this;
    },

    off(names, ...rest) {
      if (!table) return this;
      if (!names && !rest[0] && !rest[1]) table = null;
      else if (names) forEachName(names, rest, unbind);
      else for (const name of [...table.keys()]) unbind(name, ...rest);
      return this;
    },

    trigger(names, ...rest) {
      if (!table) return this;
      forEachName(names, rest, (name, ...values) => {
        // Lists are replaced, never changed: whoever unbinds during a call is still called by it.
        call(table?.get(name), values);
        call(table?.get("all"), [name, ...values]);
      });
      return this;
    },

    stopListening() {
      return this;
    },
  };
}

function call(bindings: Binding[] | undefined, values: unknown[]): void {
  for (const { handler, context, carrier } of bindings ?? []) handler.apply(context ?? carrier, values);
}

function forEachName(names: Names, rest: unknown[], act: (name: string, ...rest: any[]) => void): void {
  if (names && typeof names === "object") {
    for (const [name, first] of Object.entries(names)) forEachName(name, [first, ...rest], act);
  } else if (typeof names === "string") {
    for (const name of names.split(/\s+/)) act(name, ...rest);
  } else act(names as unknown as string, ...rest);
}
