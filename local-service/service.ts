import type { IncomingMessage, ServerResponse } from "node:http";
import { getRequestListener } from "@hono/node-server";
import { type Context, Hono, type MiddlewareHandler } from "hono";
import { getCookie } from "hono/cookie";
import { analytics } from "./analytics.ts";
import { assessment } from "./assessment/index.ts";
import { Assignments } from "./assignments/store.ts";
import { Diagnostics } from "./attempts/diagnostics.ts";
import { playHistory } from "./attempts/history.ts";
import { Reviews } from "./attempts/reviews.ts";
import { Attempts } from "./attempts/store.ts";
import { auth } from "./auth/index.ts";
import { cdnCache } from "./cdn-cache.ts";
import { AppData } from "./content/app-data.ts";
import { Collections } from "./content/collections.ts";
import { downloads } from "./content/downloads.ts";
import { content } from "./content/index.ts";
import { SentEmails } from "./content/sent-emails.ts";
import { StoredPictures } from "./content/stored-pictures.ts";
import { taxonomy } from "./content/taxonomy.ts";
import { userData } from "./content/user-data.ts";
import {
  type PlannedAnswer,
  type ReceivedRequest,
  type ServiceContext,
  type Stores,
  TEST_BROWSER,
} from "./context.ts";
import { control } from "./control.ts";
import { refuseLargeBodies, refuseStrangeHosts } from "./gate.ts";
import { Members } from "./members/store.ts";
import { Notifications } from "./notifications/store.ts";
import { allowOurPages } from "./our-pages.ts";
import { Tests } from "./practices/store.ts";
import { AuthoredQuestions } from "./questions/authored.ts";
import { ServedQuestions } from "./questions/served.ts";
import { envelope, refusal } from "./replies.ts";
import { sampleAssignments } from "./samples/assignments.ts";
import { collections, collectionsOfAllBranches } from "./samples/collections.ts";
import { sampleObjects } from "./samples/geometry-objects.ts";
import { lessonObject } from "./samples/lesson-object.ts";
import { sampleQuestions } from "./samples/questions.ts";
import { sampleSettings } from "./settings.ts";
import { isSitePage, site } from "./site/pages.ts";
import { Season } from "./summer/season.ts";

type Listener = (request: IncomingMessage, response: ServerResponse) => void;

const services = new Hono<ServiceContext>()
  .route("/assessment/api", assessment)
  .route("/auth", auth)
  .route("/vbd", content)
  .route("/taxonomy", taxonomy)
  .route("/download", downloads)
  .route("/orvex", analytics)
  .route("/", userData);

const servicePath = /^(\/my)?\/(assessment\/api|auth|vbd|taxonomy|download|orvex|save|get)\//;

/**
 * The services that the pages call, on this machine, with sample content. One instance has its own
 * sessions and records; tests start one, ask what it received and plan its next answers.
 */
export class LocalService implements Stores {
  readonly app = new Hono<ServiceContext>();
  readonly members = new Members();
  readonly collections: Collections;
  readonly appData = new AppData();
  readonly pictures = new StoredPictures();
  readonly tests = new Tests();
  readonly questions = new ServedQuestions();
  readonly authored = new AuthoredQuestions([
    ...sampleQuestions.map(({ record }) => record),
    ...sampleObjects,
    lessonObject,
  ]);
  readonly attempts = new Attempts(this.questions, (begun, asked) => this.collections.counts(begun, asked));
  readonly reviews = new Reviews(this.attempts);
  readonly diagnostics = new Diagnostics(this.attempts);
  readonly assignments = new Assignments(this.tests, this.attempts);
  readonly season = new Season();
  readonly notifications = new Notifications();
  readonly emails = new SentEmails();
  readonly received: ReceivedRequest[] = [];
  readonly #planned: { path: string; answer: PlannedAnswer; by?: string }[] = [];
  readonly #cdn = cdnCache();
  readonly #phoneAddress: () => string;

  readonly listener: Listener = listenerOf(this.app);
  /** The CDN host: the same services behind a cache, for pages of another origin. */
  readonly cdnListener: Listener;

  constructor(
    /** The address under which browsers reach it, and that of the CDN cache host. */
    readonly address: () => string,
    readonly cdnAddress: () => string = address,
    {
      /** Whether each branch has a collection of its own, and not only some. */
      allBranches = false,
      /** Where the phone app's pages have an origin of their own. */
      phoneAddress = address,
    } = {},
  ) {
    this.#phoneAddress = phoneAddress;
    this.collections = new Collections(allBranches ? collectionsOfAllBranches : collections);
    playHistory(this.attempts, this.tests, this.questions);
    this.app.use(refuseStrangeHosts, this.#begin, allowOurPages, refuseLargeBodies);
    this.app.onError((error, context) => {
      // Only requests are parsed here, so a syntax error is the sender's.
      if (error instanceof SyntaxError) return context.text("This can't be read", 400);
      console.error(error);
      return context.text("Internal Server Error", 500);
    });
    this.app.get("/settings.js", (context) => this.settings(context, true));
    this.app.get("/assessment/settings.js", (context) => this.settings(context, false));
    this.app.route("/service-control", control);
    this.app.use(this.#record, this.#answerAsPlanned);
    this.app.route("/", services).route("/my", services);
    this.app.route("/", site);

    const cdn = new Hono<ServiceContext>()
      .use(refuseStrangeHosts, this.#begin, allowOurPages, this.#record, this.#cdn.answerFromCache)
      .use(this.#answerAsPlanned)
      .route("/", services)
      .route("/my", services);
    this.cdnListener = listenerOf(cdn);
  }

  /** Requests to one path, or to all that begin like it where it ends in "*", in the order of their arrival. */
  receivedAt(path: string): ReceivedRequest[] {
    return this.received.filter((request) => isMeant(path, request.path));
  }

  /** Plans how the next request to a path is answered. With `by`, only for requests of that browser. */
  answerNext(path: string, answer: PlannedAnswer, by?: string): void {
    this.#planned.push({ path, answer: { times: 1, ...answer }, by });
  }

  /**
   * Forgets what was received, planned, cached and turned in, and the season's changes; members, sessions and attempts
   * stay.
   */
  reset(): void {
    this.received.length = 0;
    this.#planned.length = 0;
    this.#cdn.clear();
    this.season.reset();
    this.emails.reset();
    this.assignments.replace(sampleAssignments());
  }

  /** Whether an address is the service's own, or a page of the web site, rather than a page of ours. */
  serves(path: string): boolean {
    return (
      servicePath.test(path) ||
      path.startsWith("/service-control/") ||
      /^(\/assessment)?\/settings\.js$/.test(path) ||
      isSitePage(path)
    );
  }

  /** The origins of our pages: this machine by either of its names, and the phone app's web views. */
  origins(): string[] {
    const here = this.address();
    return [
      here,
      here.replace("127.0.0.1", "localhost"),
      this.#phoneAddress(),
      "https://localhost",
      "app://localhost",
    ];
  }

  /** The file settings.js, for the phone app or for the web site. */
  settings(context: Context, appMode: boolean): Response {
    const settings = sampleSettings(this.address(), this.cdnAddress(), appMode);
    return context.body(`globalThis.deployment = ${JSON.stringify(settings, null, 2)};\n`, 200, {
      "Content-Type": "text/javascript; charset=utf-8",
      "Cache-Control": "no-store",
    });
  }

  readonly #begin: MiddlewareHandler<ServiceContext> = async (context, next) => {
    context.set("service", this);
    await next();
  };

  readonly #record: MiddlewareHandler<ServiceContext> = async (context, next) => {
    const path = context.req.path;
    // Read as bytes first: read as text alone, the body of a picture would be lost.
    await context.req.arrayBuffer();
    const body = await context.req.text();
    const isForm = context.req.header("content-type")?.includes("application/x-www-form-urlencoded");
    const form = isForm ? Object.fromEntries(new URLSearchParams(body)) : {};
    context.set("form", form);
    if (servicePath.test(path)) {
      this.received.push({
        method: context.req.method,
        path,
        url: context.req.url,
        query: context.req.query(),
        headers: context.req.header(),
        body,
        form,
      });
    }
    await next();
  };

  readonly #answerAsPlanned: MiddlewareHandler<ServiceContext> = async (context, next) => {
    const asker = getCookie(context, TEST_BROWSER);
    const isFor = (by?: string) => !by || !asker || by === asker;
    const index = this.#planned.findIndex(({ path, by }) => isMeant(path, context.req.path) && isFor(by));
    const answer = this.#planned[index]?.answer;
    if (!answer) return next();
    answer.times = (answer.times ?? 1) - 1;
    if (answer.times <= 0) this.#planned.splice(index, 1);

    if (answer.delay) await new Promise((resolve) => setTimeout(resolve, answer.delay));
    if (answer.drop) {
      // Browsers quietly repeat a request whose connection closes before any answer, so the drop comes
      // in the middle of one.
      context.env.incoming.socket.end("HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\n");
      return new Response(null, { headers: { "x-hono-already-sent": "true" } });
    }
    if (answer.body !== undefined) return context.body(answer.body, (answer.httpStatus ?? 200) as 200);
    const { status, httpStatus, response } = answer;
    if (status === undefined && httpStatus === undefined && response === undefined) return next();
    return context.json(envelope(status ?? 0, response ?? refusal(status ?? 0)), (httpStatus ?? 200) as 200);
  };
}

/** Whether a planned answer is for this path. One that ends in "*" is for all paths that begin like it. */
function isMeant(planned: string, path: string): boolean {
  return planned.endsWith("*") ? path.startsWith(planned.slice(0, -1)) : path === planned;
}

export function listenerOf(app: Hono<ServiceContext>): Listener {
  return getRequestListener((request, bindings) => app.fetch(request, bindings), {
    overrideGlobalObjects: false,
  });
}
