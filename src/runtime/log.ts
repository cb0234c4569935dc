/** Writes to the console, unless the deployment has switched that off. */
export function log(message: unknown): void {
  if (globalThis.ENABLE_CONSOLE_LOG) console.log(message);
}
