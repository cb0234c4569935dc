import { getReviews } from "../../assessment/attempts";
import { outcomeOf, payloadOf } from "../../components/outcome";
import { openLayer } from "../../platform/windows/layers";
import { gup } from "../../runtime/address/addresses";
import { ae, type PlayerView } from "../../runtime/ae";
import type { FramedReview } from "../checkpoints/state";
import { type Review, reviewOf } from "./state";
import { state, update } from "./store";

export async function load(): Promise<void> {
  update({ reviews: "waiting" });
  const reviews = getReviews(gup("spday")).then(({ spacedPractices = [] }) =>
    spacedPractices.filter(({ practice }) => practice).map((due) => reviewOf(due)),
  );
  update({ reviews: await outcomeOf(reviews) });
}

export const take = ({ testId }: Review): void => open({ testId, spFor: "" });

function open(framed: FramedReview): void {
  update({ framed });
  openLayer({ isOpen: () => state().framed !== null, goBack: close });
}

/** Closes the review, so that the list shows again. */
export const close = (): void => update({ framed: null });

/** What the page in the frame calls of this one. */
export function publishReviews(): void {
  const view: Partial<PlayerView> = {
    openTakeSpacedPracticeModal: (testId, spFor = "") => testId && open({ testId, spFor }),
    closeSpacedPracticeModal: close,
    reviewTaken(testId) {
      const left = payloadOf(state().reviews)?.filter((review) => review.testId !== testId);
      if (left) update({ reviews: { payload: left } });
    },
  };
  ae.views.tv = view as PlayerView;
}
