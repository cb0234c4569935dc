import { outcomeOf } from "../../components/outcome";
import { RequestFailure } from "../../runtime/requests/fetch-reply";
import { chooseVersion, type Drawn, undecided } from "./choose";
import { changedElsewhere, type Form, type Part, type Versions } from "./compare";

interface Sides<P extends Part> {
  /** What the two may disagree on. */
  parts: P[];
  versions: Versions;
  draw(part: P): Drawn | Promise<Drawn>;
}

interface Meeting<P extends Part, Stored> {
  /** Raises a `RequestFailure` unless the author is still the one who is signed in. */
  checkMember(): Promise<void>;
  read(): Promise<Stored>;
  compare(stored: Stored): Sides<P>;
}

interface Agreement<P extends Part, Stored> {
  stored: Stored;
  /** What the page is to take over. */
  taken: P[];
  /** What was changed on both sides, whichever version stays. */
  disputed: P[];
}

interface Choice {
  version: "here" | "there";
  givenUp: Form;
}

/** A choice only counts while the version that it gives up is the one that the author saw. */
const isGood = ({ version, givenUp }: Choice, { fields }: Part, { here, now }: Versions): boolean =>
  fields.every((name) => givenUp[name] === (version === "here" ? now : here)[name]);

/** What the author has chosen, by the names of the parts. It outlasts a failure, so that nobody is asked twice. */
const choices = new Map<string, Choice>();

let isAsking = false;

/**
 * From the question to its author until their choice counts. Meanwhile the page stores nothing by itself: it would go
 * over a version that they are only about to see.
 */
export const isDisputed = (): boolean => isAsking;

/**
 * Brings together what is on this page and what the service has now. Where both have changed the same, the author
 * chooses. They may take their time, so everything is asked once more afterwards. While they haven't chosen, a
 * `RequestFailure` keeps either version from being lost.
 */
export async function agree<P extends Part, Stored>({
  checkMember,
  read,
  compare,
}: Meeting<P, Stored>): Promise<Agreement<P, Stored>> {
  let hasAsked = false;
  try {
    for (;;) {
      const reply = outcomeOf(read());
      await checkMember();
      const now = await reply;
      if ("failure" in now) throw now.failure;

      const { parts, versions, draw } = compare(now.payload);
      const { taken, disputed } = changedElsewhere(parts, versions);
      const open = disputed.find((part) => {
        const choice = choices.get(part.what);
        return !choice || !isGood(choice, part, versions);
      });
      if (!open) {
        const given = disputed.filter(({ what }) => choices.get(what)?.version === "there");
        choices.clear();
        return { stored: now.payload, taken: [...taken, ...given], disputed };
      }
      isAsking = hasAsked = true;
      const { what } = open;
      const version = await chooseVersion({ what, isAgain: choices.has(what), ...(await draw(open)) });
      if (!version) throw new RequestFailure(undecided(what), "refused");
      choices.set(what, { version, givenUp: version === "here" ? versions.now : versions.here });
    }
  } finally {
    if (hasAsked) isAsking = false;
  }
}
