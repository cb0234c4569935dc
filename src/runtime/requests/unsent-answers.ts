interface Keeper {
  holds(): boolean;
  send?(): void;
}

const keepers = new Set<Keeper>();

/**
 * Registers a part of the page that may hold answers that the service has not got: `holds` tells whether it
 * does now, and `send` tries again to send what got lost.
 */
export function onUnsentAnswers(holds: () => boolean, send?: () => void): void {
  keepers.add({ holds, send });
}

/** Whether a reload would lose a learner's answers. */
export function holdsUnsentAnswers(): boolean {
  return [...keepers].some(({ holds }) => holds());
}

/** Once the network may be back: loads the page again, or else sends what a reload would lose. */
export function reloadOrSend(): void {
  if (!holdsUnsentAnswers()) location.reload();
  else for (const { holds, send } of keepers) if (holds()) send?.();
}
