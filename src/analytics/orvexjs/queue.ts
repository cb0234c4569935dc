import type { Instance } from "./instance";
import { extend, type Fields, isPlainObject } from "./merge";

interface QueuedEvent {
  eventName: string;
  payload?: Fields;
}

/** An array of events that also answers the library's operations. */
export interface OrvexQueue extends Array<QueuedEvent>, Instance {
  /** Settings that a page left for the library before its script had loaded. */
  config?: Fields;
  autoFlush: boolean;
  /** Sends what waits, newest first. */
  flush(): void;
}

/** Makes the window's queue of the array that stands there already, or of a new one. */
export function orvexQueue(instance: Instance, page: object = globalThis): OrvexQueue | false {
  const name = instance.get("config").orvexQueueName;
  const globals = page as Record<string, unknown>;
  const waiting = globals[name] ?? [];
  if (!Array.isArray(waiting)) {
    console.error(`${name} isn't an array`);
    return false;
  }

  const queue = waiting as OrvexQueue;
  if (isPlainObject(queue.config)) {
    for (const [field, value] of Object.entries(queue.config)) instance.set(`config:${field}`, value);
  }
  extend(true, queue, instance, {
    autoFlush: instance.get("config").orvexQueueAutoFlush,
    push(...events: QueuedEvent[]) {
      const length = Array.prototype.push.apply(queue, events);
      if (queue.autoFlush) queue.flush();
      return length;
    },
    flush() {
      for (let event = queue.pop(); event; event = queue.pop())
        queue.logEvent(event.eventName, event.payload);
    },
  });
  globals[name] = queue;
  return queue;
}
