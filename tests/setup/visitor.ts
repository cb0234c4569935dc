import { afterAll, beforeAll } from "vitest";
import { sampleMembers } from "../../local-service/samples/members";
import { type RunningService, startLocalService } from "../../local-service/server";
import type { QuestionInstance, TestScore } from "../../src/assessment/records";

/** The policies of a practice that goes by the learner's skill. */
export const adaptive = { policies: JSON.stringify([{ name: "adaptive", value: true }]) };

export const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString("base64url");

/** Runs a local service of its own for the tests of a file. */
export function useLocalService(options?: { allBranches: boolean }) {
  let running!: RunningService;
  beforeAll(async () => {
    running = await startLocalService(options);
  });
  afterAll(() => running.close());
  return {
    address: () => running.address,
    service: () => running.service,
    visitor: () => new Visitor(running),
  };
}

/** Somebody at a browser of their own, who asks the local service what our pages ask. */
class Visitor {
  private readonly cookies = new Map<string, string>();

  constructor(private readonly running: RunningService) {}

  /** A request, to the assessment service unless the path begins with "/": the payload, or the status of a refusal. */
  async ask<Payload = any>(path: string, form?: Record<string, string>): Promise<Payload> {
    const base = path.startsWith("/") ? this.running.address : `${this.running.address}/assessment/api/`;
    const reply = await fetch(new URL(path, base), {
      headers: { cookie: Array.from(this.cookies, (pair) => pair.join("=")).join("; ") },
      ...(form && { method: "POST", body: new URLSearchParams(form) }),
    });
    for (const line of reply.headers.getSetCookie()) {
      const [name, value] = line.split(";")[0]!.split("=");
      this.cookies.set(name!, value!);
    }
    const { responseHeader, response } = await reply.json();
    return responseHeader.status === 0 ? response : responseHeader.status;
  }

  signIn(login = "ada") {
    const token = sampleMembers.find((member) => member.login === login)!.password;
    return this.ask("/auth/login/member", { login, token });
  }

  /** The question at a place of an attempt; the answer to the one before comes along. */
  question({ _id }: TestScore, sequence: number, previous?: object): Promise<QuestionInstance> {
    return this.ask(`render/questionInstance/test/any/${sequence}/${_id}`, {
      evalData: "true",
      ...(previous && { evalResultEnc: encode(previous) }),
    });
  }

  /** Answers the first questions of an adaptive practice as told, and hands it in. */
  async practise(perma: string, answers: boolean[]): Promise<TestScore> {
    const { testScore } = await this.ask(`start/test/${perma}`, adaptive);
    const submissions: object[] = [];
    for (const [index, isRight] of answers.entries()) {
      submissions.push(this.answerTo(await this.question(testScore, index + 1, submissions.at(-1)), isRight));
    }
    return (await this.ask(`submit/test/${testScore._id}`, { testScoreEnc: encode({ submissions }) }))
      .testScore;
  }

  /** The right answer to a question, or a wrong one. */
  answerTo({ _id }: QuestionInstance, isRight = true) {
    const { prepared } = this.running.service.questions.find(_id)!;
    const wrong = prepared.shown.responseObjects?.find(
      ({ optionKey }) => !prepared.rightInput.includes(`"${optionKey}"`),
    );
    const userInput = isRight ? prepared.rightInput : JSON.stringify([wrong?.optionKey]);
    return { questionInstanceID: _id, userInput, timeSpent: 5 };
  }
}
