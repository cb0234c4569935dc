import type { HttpBindings } from "@hono/node-server";
import type { Assignments } from "./assignments/store.ts";
import type { Diagnostics } from "./attempts/diagnostics.ts";
import type { Reviews } from "./attempts/reviews.ts";
import type { Attempts } from "./attempts/store.ts";
import type { AppData } from "./content/app-data.ts";
import type { Collections } from "./content/collections.ts";
import type { SentEmails } from "./content/sent-emails.ts";
import type { StoredPictures } from "./content/stored-pictures.ts";
import type { Members } from "./members/store.ts";
import type { Notifications } from "./notifications/store.ts";
import type { Tests } from "./practices/store.ts";
import type { AuthoredQuestions } from "./questions/authored.ts";
import type { ServedQuestions } from "./questions/served.ts";
import type { Season } from "./summer/season.ts";

/** One request that reached the service, with its body read by its content type. */
export interface ReceivedRequest {
  method: string;
  path: string;
  /** The address as it came, query included. */
  url: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body: string;
  form: Record<string, string>;
}

/** How a path answers next, in place of its own way. */
export interface PlannedAnswer {
  /** Status of the reply envelope. */
  status?: number;
  response?: unknown;
  httpStatus?: number;
  /** A whole body, sent as it stands. */
  body?: string;
  /** Milliseconds before the answer, planned or the path's own. */
  delay?: number;
  /** Closes the connection in the middle of the answer. */
  drop?: boolean;
  /** How many requests it holds for; 1 when missing. */
  times?: number;
}

/** The cookie that tells browsers apart whose tests run side by side against one service. */
export const TEST_BROWSER = "test-browser";

/** What the service remembers between requests. */
export interface Stores {
  readonly members: Members;
  readonly collections: Collections;
  readonly appData: AppData;
  readonly pictures: StoredPictures;
  readonly tests: Tests;
  readonly questions: ServedQuestions;
  readonly authored: AuthoredQuestions;
  readonly attempts: Attempts;
  readonly reviews: Reviews;
  readonly diagnostics: Diagnostics;
  readonly assignments: Assignments;
  readonly season: Season;
  readonly notifications: Notifications;
  readonly emails: SentEmails;
  readonly received: readonly ReceivedRequest[];
  origins(): string[];
  receivedAt(path: string): ReceivedRequest[];
  answerNext(path: string, answer: PlannedAnswer, by?: string): void;
  reset(): void;
}

/** What every handler finds in its context. */
export interface ServiceContext {
  Bindings: HttpBindings;
  Variables: { service: Stores; form: Record<string, string> };
}
