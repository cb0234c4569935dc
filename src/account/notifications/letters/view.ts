import { outcome } from "../../../components/outcome";
import { select } from "../../../components/select";
import { switchLine } from "../../../components/switch";
import type { Group } from "../../../content/notifications";
import { html, nothing } from "../../../platform/markup";
import { pictureAddress } from "../../../platform/markup/service-actions";
import { troubleLine } from "../../save-view";
import { NO_SETTING } from "../../saving";
import { toggles } from "../../toggles";
import { opener } from "../opener";
import { chooseKind, closeDetails, edit, loadGroups, openDetails, turnKind, turnNewsletter } from "./actions";
import { inWords, type Kind, type KindName, type Letters, type Line, PERIODS, sharedLabel } from "./state";

export const letterSettings = (letters: Letters) =>
  opener({
    id: "edit-notifications",
    title: "Email",
    summary: letters.summary,
    isOpen: letters.isOpen,
    open: openDetails,
    close: closeDetails,
    details: () => details(letters),
  });

const details = (letters: Letters) =>
  html`<h4>Email me notifications about:</h4>
    ${switchLine({
      id: "newsletter",
      label: "New content or helpful tips",
      isOn: letters.newsletter,
      turn: turnNewsletter,
    })}
    ${failure(letters.failed === "newsletter")}
    <p class="soft small-text">We'll always send you updates about your account, privacy, and security.</p>
    ${
      letters.list
        ? outcome(letters.list, {
            show: (groups) => groups.map((group) => groupSettings(group, letters)),
            repeat: loadGroups,
            shape: "rows",
          })
        : nothing
    }`;

const failure = (isFailed: boolean) => troubleLine(isFailed ? { trouble: NO_SETTING } : "");

function groupSettings(group: Group, letters: Letters) {
  const picture = pictureOf(group);
  return html`<section id=${group.id} class="group" aria-label=${group.name}>
    <h4 class="group-name">
      ${
        picture
          ? html`<img src=${picture} alt="group theme" width="40" height="40" />`
          : html`<span class="badge-icon"><span class="icon icon-subjects"></span></span>`
      }
      <span dir="auto" title=${group.name}>${group.name}</span>
    </h4>
    ${kindSettings(group, "resourceShared", sharedLabel(group) || "Shared resources", letters)}
    ${kindSettings(group, "quorvi", "Q&A", letters)}
  </section>`;
}

/** A path is one of the service, which in the app isn't the page's own host. */
const pictureOf = ({ resource: { uri } = {} }: Group): string =>
  pictureAddress(uri && (/^https?:/.test(uri) ? uri : API_SERVER_URL + uri));

function kindSettings(group: Group, name: KindName, label: string, letters: Letters) {
  const id = String(group.id);
  const line: Line = `${name}-${id}`;
  const kind = letters.groups[id]![name];
  const isEdited = letters.edited === line;
  const words = kind.isOn ? inWords(name, kind) : "Turn on notifications";
  return html`${switchLine({ id: line, label, isOn: kind.isOn, turn: (isOn) => turnKind(id, name, isOn) })}
    <button
      type="button"
      class="link-button how-often"
      aria-expanded=${kind.isOn ? isEdited : nothing}
      aria-label="${label}: ${words}"
      @click=${toggles(() => (kind.isOn ? edit(line) : turnKind(id, name, true)))}
    >
      ${words}${kind.isOn ? html`<span class="icon icon-next"></span>` : nothing}
    </button>
    ${isEdited ? choices(id, name, kind) : nothing}
    ${failure(letters.failed === line)}`;
}

function choices(id: string, name: KindName, kind: Kind) {
  const place = name === "quorvi" ? "quorvi" : "share";
  const choose = (choice: Partial<Kind>) => chooseKind(id, name, choice);
  const choice = (label: string, own: string, isChosen: boolean, choice: Partial<Kind>) =>
    html`<label class="choice">
      <input
        type="radio"
        id="${place}-${own}-${id}"
        name="${place}-${"isOwnOnly" in choice ? "kind" : "often"}-${id}"
        .checked=${isChosen}
        @change=${() => choose(choice)}
      />
      ${label}
    </label>`;
  return html`<div class="opened">
    ${
      name === "quorvi"
        ? html`<fieldset>
            <legend>Email me about:</legend>
            ${choice("all posts from the group", "all", !kind.isOwnOnly, { isOwnOnly: false })}
            ${choice("just my posts", "my", kind.isOwnOnly, { isOwnOnly: true })}
          </fieldset>`
        : nothing
    }
    <fieldset>
      <legend>Send emails:</legend>
      ${choice("instantly", "instant", kind.often === "instant", { often: "instant" })}
      ${choice("weekly in a digest", "weekly", kind.often === "weekly", { often: "weekly" })}
      <div class="digest">
        ${choice("in a digest every", "digest", kind.often === "digest", { often: "digest" })}
        ${select({
          name: "Time between two digests",
          options: PERIODS,
          chosen: kind.period,
          isDisabled: kind.often !== "digest",
          choose: (period) => choose({ often: "digest", period }),
        })}
      </div>
    </fieldset>
  </div>`;
}
