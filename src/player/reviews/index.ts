import { draw } from "../../platform/markup";
import { load, publishReviews } from "./actions";
import { start } from "./store";
import { reviewsPage } from "./view";

/** The list of what is to be reviewed, on a page of its own. */
export function startReviews(): void {
  publishReviews();
  start((state) => draw(reviewsPage(state), document.getElementById("appContainer")!));
  void load();
}
