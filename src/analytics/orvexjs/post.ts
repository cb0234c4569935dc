import { toJson } from "../../platform/secrets";
import { extend, type Fields } from "./merge";

export interface PostSettings {
  success(): void;
  error(): void;
  headers: Record<string, string>;
}

/** Browsers refuse requests that outlive their page once those under way hold 64 KiB together. */
const outlivingLimit = 60_000;
let outliving = 0;

/** Sends a record as a form. The request goes on when the page is left, as a followed link does at once. */
export function post(url: string, data: Fields, changes: Partial<PostSettings> = {}): void {
  const settings = extend(
    true,
    {
      success() {},
      error() {},
      headers: { "Content-Type": "application/x-www-form-urlencoded;charset=UTF-8" },
    },
    changes,
  ) as PostSettings;
  const body = settings.headers["Content-Type"] === "application/json" ? toJson(data) : serialize(data);

  const keepalive = outliving + body.length <= outlivingLimit;
  const counted = keepalive ? body.length : 0;
  outliving += counted;
  fetch(url, { method: "POST", headers: settings.headers, body, keepalive })
    .then(
      ({ status }) => status === 200 || status === 304,
      () => false,
    )
    .then((arrived) => {
      outliving -= counted;
      if (arrived) settings.success();
      else settings.error();
    });
}

/** The event service decodes twice, so an apostrophe leaves encoded twice. */
function serialize(record: Fields): string {
  const pairs: string[] = [];
  for (const [name, value] of Object.entries(record)) {
    buildParams(name, Array.isArray(value) ? `[${value.map(toJson).join(",")}]` : value, (key, text) => {
      pairs.push(`${encodeURIComponent(key)}=${encodeURIComponent(text)}`.replaceAll("'", "%2527"));
    });
  }
  return pairs.join("&").replaceAll("%20", "+");
}

function buildParams(prefix: string, value: unknown, add: (key: string, text: string) => void): void {
  const sent = typeof value === "function" ? value() : value;
  if (sent === null) return;
  if (typeof sent === "object") {
    for (const [name, field] of Object.entries(sent)) buildParams(`${prefix}[${name}]`, field, add);
  } else {
    add(prefix, String(sent ?? ""));
  }
}
