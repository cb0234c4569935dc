/*
 * Draws the dialog that recommends study material: some advice, a strip of tiles for each concept,
 * and a button back to practice. The drawing functions work from the state they are given, and
 * `outcome` shows waiting or failure until the rows are there. A strip outlives the drawing that
 * made it, so its callbacks read the store anew; a move is written there, and the next drawing
 * takes the place from it.
 */
import { dialog } from "../../components/dialog";
import { nothingThere, outcome } from "../../components/outcome";
import { slideDots } from "../../components/slides";
import { html, nothing } from "../../platform/markup";
import { pauseTile } from "../../resources/pause/view";
import { lookOf } from "../../resources/resource";
import { makeStrip, type Strip, type StripPlace, startPlace } from "../../resources/strip";
import { sendFriendAway } from "../diagnostic/actions";
import { friendSays } from "../friend";
import type { CheckpointsState } from "../state";
import { state, update } from "../store";
import { leave, loadRows, open } from "./actions";
import { type ConceptRow, isViewed, type RecommendedState } from "./state";
import "./recommended.css";

/**
 * `open` is the dialog id from the state here and hides the imported action of that name, which
 * `concept` calls for a tile.
 */
export function recommendedDialog({ open, recommended, diagnostic }: CheckpointsState) {
  const { mayReturn, isShaking, rows } = recommended;
  const isOpen = open === "diagnosticRecommendation";
  return dialog(
    "diagnosticRecommendation",
    open,
    isOpen
      ? html`<header class="checkpoint-head"><h2>We Recommend</h2></header>
          ${diagnostic.isAlone ? nothing : friendSays(advice(recommended), { sendAway: sendFriendAway })}
          <div class="recommended-concepts">
            ${outcome(rows, { shape: "cards", repeat: loadRows, show: (rows) => concepts(rows, recommended) })}
          </div>
          <footer class="checkpoint-foot">
            <button
              type="button"
              class="button wide ${mayReturn ? "" : "grey"} ${isShaking ? "shakes" : ""}"
              data-way-back
              @click=${leave}
              @animationend=${() => update({ recommended: { isShaking: false } })}
            >
              <span class="icon icon-${mayReturn ? "unlock" : "lock"}"></span>
              ${mayReturn ? "Return to Practice" : "Complete 1 to resume practice"}
            </button>
          </footer>`
      : nothing,
    { size: "large", classes: "checkpoint" },
  );
}

function advice({ contextEID, mayReturn, isOwnConcept }: RecommendedState) {
  if (contextEID && mayReturn) {
    return html`<b>Great start!</b><br />Which recommendation will you check out next?`;
  }
  return isOwnConcept
    ? html`<b>No problem!</b><br />It looks like you just need to brush up on your current concept.`
    : "Ah! It looks like reviewing some of this material might help you.";
}

function concepts(rows: ConceptRow[], recommended: RecommendedState) {
  // Drops concepts of which no resource has a look, as their strips would have no tiles. Whatever
  // stays has at least one resource, which `resources[0]!` in `concept` relies on.
  const shown = rows.filter(({ resources }) => resources.some(lookOf));
  if (shown.length === 0) {
    return nothingThere({ icon: "read", text: "There is nothing to study for this concept yet." });
  }
  return shown.map((row) => concept(row, recommended));
}

/**
 * One strip for each concept id, made at its first drawing and handed out again at later ones.
 */
const strips = new Map<string, Strip>();

const placeOf = ({ places }: RecommendedState, encodedID: string): StripPlace =>
  places[encodedID] ?? startPlace;

function stripOf(encodedID: string): Strip {
  const known = strips.get(encodedID);
  if (known) return known;
  const strip = makeStrip({
    place: () => placeOf(state().recommended, encodedID),
    // The store merges the fields of `recommended` but replaces `places` whole. Without the
    // spread, moving one strip would send all the others back to `startPlace`.
    move: (place) =>
      update({ recommended: { places: { ...state().recommended.places, [encodedID]: place } } }),
    // One tile for each full 250 of width, within 1 to 3: 600 gives 2, 1000 gives 4 and is held at
    // 3, 200 gives 0 and is raised to 1.
    fitting: (width) => Math.min(3, Math.max(1, Math.floor(width / 250))),
  });
  strips.set(encodedID, strip);
  return strip;
}

function concept({ encodedID, resources }: ConceptRow, recommended: RecommendedState) {
  const tiles = resources.filter(lookOf);
  const place = placeOf(recommended, encodedID);
  const strip = stripOf(encodedID);
  const slides = strip.slides(place, tiles.length);
  return html`<section class="modality-list-row">
    <h3 dir="auto">${resources[0]!.domain?.name ?? ""}</h3>
    ${strip.row(
      place,
      tiles.map((resource) =>
        pauseTile(resource, {
          open: () => open(resource, encodedID),
          isDone: isViewed(recommended, resource),
          // Scores that others reached after a resource for an earlier concept aren't about this practice.
          isPraised: recommended.isOwnConcept,
        }),
      ),
    )}
    ${slides.count > 1 ? slideDots(slides) : nothing}
  </section>`;
}
