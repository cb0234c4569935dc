import type { Context } from "hono";

/** The address when it leads back to where the request came to, else null. */
export function ownAddress(context: Context, address: string | undefined): string | null {
  const here = new URL(context.req.url);
  if (!address || !URL.canParse(address, here.href)) return null;
  const target = new URL(address, here);
  return target.origin === here.origin ? target.href : null;
}
