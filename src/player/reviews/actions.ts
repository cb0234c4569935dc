import { getReviews } from "../../assessment/attempts";
import { outcomeOf, payloadOf } from "../../components/outcome";
import { gup } from "../../runtime/address/addresses";
import { ae, type PlayerView } from "../../runtime/ae";
import { type Review, reviewOf } from "./state";
import { state, update } from "./store";

export async function load(): Promise<void> {
  update({ reviews: "waiting" });
  const reviews = getReviews(gup("spday")).then(({ spacedPractices = [] }) =>
    spacedPractices.filter(({ practice }) => practice).map((due) => reviewOf(due)),
  );
  update({ reviews: await outcomeOf(reviews) });
}

export const take = ({ testId }: Review): void => update({ framed: { testId, spFor: "" } });

/** What the page in the frame calls of this one. */
export function publishReviews(): void {
  const view: Partial<PlayerView> = {
    openTakeSpacedPracticeModal: (testId, spFor = "") => testId && update({ framed: { testId, spFor } }),
    closeSpacedPracticeModal: () => update({ framed: null }),
    reviewTaken(testId) {
      const left = payloadOf(state().reviews)?.filter((review) => review.testId !== testId);
      if (left) update({ reviews: { payload: left } });
    },
  };
  ae.views.tv = view as PlayerView;
}
