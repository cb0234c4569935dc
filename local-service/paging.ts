import type { Context } from "hono";

/** The part of a list that a request asks for; its pages count from 1. */
export function pageOf<Item>(context: Context, all: Item[], usualSize: number) {
  const { pageNum, pageSize } = context.req.query();
  const limit = Number(pageSize) || usualSize;
  const offset = ((Number(pageNum) || 1) - 1) * limit;
  return { items: all.slice(offset, offset + limit), total: all.length, limit, offset };
}
