import { type GeometryObject, OBJECTS_ON_PAGE } from "../../../assessment/authored/geometry-objects";
import { dialog } from "../../../components/dialog";
import { field } from "../../../components/field";
import { nothingThere, outcome, payloadOf } from "../../../components/outcome";
import { pageNumbers } from "../../../components/page-numbers";
import { authored, html, nothing } from "../../../platform/markup";
import { pictureAddress } from "../../../platform/markup/service-actions";
import type { BuilderState } from "../state";
import {
  backToList,
  browse,
  close,
  copyObject,
  insertObject,
  keepObject,
  openTool,
  previewObject,
  search,
  showPage,
  typeFilter,
} from "./actions";
import { objectAddress } from "./addresses";
import { toolFrame } from "./frame";
import type { ObjectsState } from "./state";
import "./geometry.css";

/** The dialogs open above the page, and above the hint that is being written. */
export function geometryDialogs({ objects, member }: BuilderState) {
  const { open } = objects;
  const shown = (id: NonNullable<ObjectsState["open"]>, content: () => unknown, size?: "medium" | "large") =>
    dialog(id, open, open === id ? content() : nothing, { size, classes: "geometry-dialog" });
  return html`${shown("replaceILO", replacing)}
    ${shown("iloBrowser", () => browser(objects, member?._id), "large")}
    ${shown("iloPreview", () => preview(objects), "medium")}
    ${shown("iloEditor", () => tool(objects), "large")}`;
}

const replacing = () =>
  html`<h2 class="message-title">Are you sure to replace the embedded ILO?</h2>
    <div class="buttons">
      <button type="button" class="button small dusty-grey" data-way-back @click=${close}>Cancel</button>
      <button type="button" class="button small" @click=${browse}>Yes</button>
    </div>`;

const FILTERS = { concept: "Concept", encodedIDs: "EncodedIDs", keywords: "Keywords" };

function browser(objects: ObjectsState, memberId?: string) {
  const { filters, list, page, uncopied, isBusy } = objects;
  const total = payloadOf(list)?.total ?? 0;
  return html`${closeButton(close)}
    <h2>Select ILO</h2>
    <form class="filters" role="search" @submit=${search}>
      ${Object.entries(FILTERS).map(([name, label]) =>
        field({
          id: `iloFilter-${name}`,
          label,
          value: filters[name as keyof typeof FILTERS],
          attributes: { autocomplete: "off", autocapitalize: "off", enterkeyhint: "search" },
          onInput: (text) => typeFilter({ [name]: text }),
        }),
      )}
      <button class="icon-button" aria-label="Search"><span class="icon icon-search"></span></button>
    </form>
    ${uncopied ? notCopied(uncopied) : nothing}
    ${outcome(list, {
      awaited: "loading ilos",
      repeat: () => showPage(page),
      show: ({ questions = [] }) =>
        questions.length > 0
          ? html`<ul class="objects" aria-busy=${isBusy}>
              ${questions.map((object, place) => entry(object, object.ownerID === memberId, place + 1))}
            </ul>`
          : nothingThere({ icon: "search", text: "No objects found." }),
    })}
    <div class="buttons">
      ${pageNumbers({ page, count: Math.ceil(total / OBJECTS_ON_PAGE), go: showPage })}
      <button type="button" class="button small" @click=${() => openTool()}>Create ILO</button>
    </div>`;
}

const notCopied = (id: string) =>
  html`<p class="not-copied" role="alert">
    Unable to create copy of the ILO. Open ILO in edit mode?
    <button type="button" class="link-button" @click=${() => insertObject(id, true)}>Open</button>
  </p>`;

const NO_PICTURE = "icon icon-images";

function entry({ _id, questionData }: GeometryObject, isOwn: boolean, place: number) {
  const picture = pictureAddress(questionData?.previewImageUrl);
  const act = (name: string, does: () => unknown) =>
    html`<button type="button" class="link-button" aria-label="${name} object ${place}" @click=${does}>${name}</button>`;
  return html`<li>
    <button type="button" class="picture" aria-label="Insert object ${place}" @click=${() => insertObject(_id)}>
      <span class=${NO_PICTURE}></span>
      ${picture ? html`<img src=${picture} alt="" @error=${hide} @load=${show} />` : nothing}
    </button>
    <span class="acts">
      ${isOwn ? act("edit", () => insertObject(_id, true)) : nothing}
      ${act(isOwn ? "copy" : "copy and edit", () => copyObject(_id))} ${act("preview", () => previewObject(_id))}
    </span>
  </li>`;
}

/** Hides a picture that can't be loaded, so that the icon behind it shows. */
const hide = ({ target }: Event) => {
  (target as HTMLImageElement).hidden = true;
};
const show = ({ target }: Event) => {
  (target as HTMLImageElement).hidden = false;
};

const preview = ({ objectId }: ObjectsState) =>
  html`${closeButton(backToList)}
    <h2>Preview ILO</h2>
    ${toolFrame({ id: "preview-iframe", title: "The object as learners see it", address: `${objectAddress(objectId)}&modal=true` })}`;

const tool = ({ address, isBusy, failure }: ObjectsState) =>
  html`<h2>Geometry tool</h2>
    ${toolFrame({ id: "geometry-editor", title: "Geometry tool", address })}
    <p class="error-msg" role="alert">${authored(failure)}</p>
    <div class="buttons">
      <span role="status">${isBusy ? "Saving..." : ""}</span>
      <button type="button" class="button small dusty-grey" data-way-back @click=${close}>Cancel</button>
      <button type="button" class="button small morvelle" title="Save ILO" @click=${() => keepObject(true)}>Save</button>
      <button type="button" class="button small" title="Submit ILO" @click=${() => keepObject(false)}>Submit</button>
    </div>`;

const closeButton = (act: () => void) =>
  html`<button type="button" class="icon-button close" aria-label="Close" data-way-back @click=${act}>
    <span class="icon icon-cross"></span>
  </button>`;
