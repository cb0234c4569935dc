/** Resources and simulations are numbered; null for what begins with no number. */
export function numberIn(text: string): string | null {
  const number = Number.parseInt(text, 10);
  return Number.isNaN(number) ? null : String(number);
}

/** A collection's handle; null for what can be none. */
export function handleIn(text: string): string | null {
  const handle = text.trim();
  return handle && !/[\s!@#$%^&*()+=[\]{};'"\\|,<>/?]/.test(handle) ? handle : null;
}
