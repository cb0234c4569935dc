import type { Context } from "hono";
import type { ServiceContext } from "../context.ts";

/** The address when it leads back to a page of ours, else null. */
export function ownAddress(context: Context<ServiceContext>, address: string | undefined): string | null {
  const here = new URL(context.req.url);
  if (!address || !URL.canParse(address, here.href)) return null;
  const target = new URL(address, here);
  return context.var.service.origins().includes(target.origin) ? target.href : null;
}
