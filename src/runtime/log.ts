/** For whoever watches the console; silent where the deployment says so. */
export function log(message: unknown): void {
  if (globalThis.ENABLE_CONSOLE_LOG) console.log(message);
}
