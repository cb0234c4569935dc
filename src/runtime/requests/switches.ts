let calyra = true;

/** Whether attempts are processed on the device. */
export function processOffline(): boolean {
  return globalThis.assessment_configs?.PROCESS_OFFLINE ?? false;
}

/** Whether answers are graded on the device. */
export function clientEvaluation(): boolean {
  return globalThis.assessment_configs?.CLIENTSIDE_EVALUATION ?? false;
}

/** Whether the lab-host bridge may run; once switched off, it stays off for the page. */
export function enableCalyra(): boolean {
  if (!globalThis.assessment_configs?.ENABLE_CALYRA) disableCalyra();
  return calyra;
}

export function disableCalyra(): void {
  calyra = false;
}
