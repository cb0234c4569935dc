/*
 * Draws the bar above the browse screens from the state alone: way back, subject menu, member and
 * search. Clicks go to actions that change the store or the browser's history, and the markup here
 * keeps nothing between two drawings. One `menu` value says which menu is open, so the subjects
 * and the profile can't both be.
 */
import type { Member } from "../../assessment/member";
import { branchEncodedID, type SubjectBranch } from "../../content/catalogue";
import { html, nothing } from "../../platform/markup";
import { pictureAddress } from "../../platform/markup/service-actions";
import { inPlace } from "../../platform/view/in-place";
import { pages } from "../../runtime/address/pages";
import { branchesOf, groups } from "../../subjects/groups";
import { searchFieldView } from "../../subjects/search/view";
import { goBack, hasWayBack, open, placeOf } from "../actions";
import { writePlace } from "../address";
import { closeSearch, field } from "../search/actions";
import type { BrowseState } from "../state";
import { branchTitle, groupTitle, titleOf } from "../subjects";
import { signInAddress, signOut, toggleMenu } from "./actions";
import "./header.css";

export function pageHeader(state: BrowseState) {
  const { screen, isWide, place, search, member, group } = state;
  const isFirst = screen === "home" && !search;
  // On the first screen a phone has an arrow only inside a group, where it leads up to the groups;
  // a wide window has one unless the return address is refused. Any other screen, and any search,
  // has one.
  const hasBack = isFirst ? (isWide ? hasWayBack(place) : group !== "") : true;
  // `member` has three cases: undefined draws neither picture nor link, so nobody is offered a
  // sign-in before it is known whether they need it; another empty value means signed out.
  return html`<header class="browse-header">
    <div class="bar">
      ${
        hasBack
          ? html`<button type="button" id="backButton" class="icon-button" title="Back" aria-label="Back" @click=${goBack}>
              <span class="icon icon-back"></span>
            </button>`
          : nothing
      }
      <a class="logo" href="/" title="Zembra"><img src=${pages.logo()} alt="Zembra" /></a>
      <span class="name">Adaptive Practice</span>
      ${isWide && screen !== "home" && !search ? subjectSelector(state) : nothing}
      <div class="member">${member === undefined ? nothing : member ? profile(member, state) : signIn()}</div>
      ${search?.isChoosing && !isWide ? nothing : searchBox(state)}
    </div>
  </header>`;
}

/**
 * The state's `field` is renamed, since the imported `field` is handed over beside it.
 */
function searchBox({ field: shown, search, isWide, lacksTerm }: BrowseState) {
  return html`<div class="search-box">
    ${searchFieldView(shown, field, "Search for a concept")}
    ${search && !isWide ? html`<button type="button" class="link-button" @click=${closeSearch}>Cancel</button>` : nothing}
    ${lacksTerm ? html`<p class="error-msg" role="alert">Enter some keyword to search</p>` : nothing}
  </div>`;
}

function subjectSelector({ menu, subject, collection, screen }: BrowseState) {
  // A collection may come without a canonicalID, which leaves `subject` empty; then its own title
  // stands in. The screen is checked too, because follow leaves the last collection in the state
  // when it moves to a subject.
  const name = titleOf(subject) || (screen === "collection" && collection?.title) || "";
  const entry = (branch: SubjectBranch) => {
    // One place serves both the href and the click, so the two can't lead to different addresses.
    // It keeps the current backUrl but drops referrer and any collection fields.
    const place = placeOf(branch);
    return html`<li>
      <a
        href=${writePlace(place)}
        aria-current=${branchEncodedID(branch) === subject ? "true" : nothing}
        @click=${inPlace(() => open(place))}
        >${branchTitle(branch)}</a
      >
    </li>`;
  };
  // Clicks inside the menu stop at `stay`, so choosing a subject closes it another way: open calls
  // follow, which sets `menu` to null.
  return html`<div class="subject-selector">
    <button
      type="button"
      aria-expanded=${menu === "subjects"}
      @click=${() => toggleMenu("subjects")}
    >
      Subject: <b>${name}</b> <span class="icon icon-next"></span>
    </button>
    <div class="menu subjects" ?hidden=${menu !== "subjects"} @click=${stay}>
      ${groups.map(
        ({ name }) =>
          html`<section>
            <h2>${groupTitle(name)}</h2>
            <ul>
              ${branchesOf(name).map(entry)}
            </ul>
          </section>`,
      )}
    </div>
  </div>`;
}

/** Keeps clicks between the subjects from closing the menu. */
const stay = (event: Event) => event.stopPropagation();

const signIn = () => html`<a class="sign-in" href=${signInAddress()}>Sign in</a>`;

function profile({ firstName, email, imageURL }: Member, { menu, signOut: step }: BrowseState) {
  // With `||`, an empty picture address also falls back to the general picture.
  const picture = pictureAddress(imageURL) || pages.memberPicture();
  return html`<button
      type="button"
      class="icon-button"
      aria-label="Profile"
      aria-expanded=${menu === "profile"}
      @click=${() => toggleMenu("profile")}
    >
      <img class="image-user" src=${picture} alt="" />
    </button>
    <div id="UserProfileView" class="menu" ?hidden=${menu !== "profile"}>
      <img class="image-user" src=${picture} alt="" />
      <p><b dir="auto">${firstName}</b><br /><span class="soft">${email}</span></p>
      ${step === "failed" ? html`<p class="error-msg" role="alert">You are still signed in: we couldn't reach Zembra.</p>` : nothing}
      <button type="button" class="button small dusty-grey" aria-busy=${step === "under way"} @click=${signOut}>
        ${step === "failed" ? "Try again" : "Sign Out"}
      </button>
    </div>`;
}
