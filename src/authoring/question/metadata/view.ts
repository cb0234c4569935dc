import { field } from "../../../components/field";
import { select } from "../../../components/select";
import { emptyField } from "../../../components/suggestions/field";
import { suggestionInput } from "../../../components/suggestions/view";
import { whenReleased } from "../../../platform/gestures/release";
import { html, nothing } from "../../../platform/markup";
import { creditList } from "../credits/view";
import { complaintOf } from "../kinds/complaint";
import type { BuilderState, Question } from "../state";
import { change } from "../store";
import { languageField, leaveLanguage, openLanguage, setDetails } from "./actions";
import { momentText } from "./dates";
import { idList } from "./id-list";
import { handleIn, numberIn } from "./ids";
import { fallbackLanguages, languageText } from "./languages";
import { pick } from "./picker";
import type { DetailsState } from "./state";
import "./metadata.css";

/** What the question practises, for whom, and who made it. */
export function questionDetails(state: BuilderState) {
  const { question, member, encodedID, place, details, complaints } = state;
  const { showsMore } = details;
  const isAdmin = member?.isAdmin === true;
  return html`<section id="metadata" class="details card">
    <h2>${question.answers.type === "geometry-interactive" ? "Interactive Details" : "Question Details"}</h2>
    ${pick.concepts({
      id: "conceptContainer",
      label: "CONCEPTS",
      placeholder: "Add concepts",
      concepts: question.concepts,
      isAdmin,
      own: encodedID || place.conceptId,
      complaint: complaintOf(complaints, "conceptContainer"),
      change: (concepts) => change({ concepts }),
    })}
    ${
      isAdmin
        ? idList({
            id: "collectionContainer",
            label: "Collections",
            placeholder: "Add Collections",
            items: question.collectionHandles,
            read: handleIn,
            change: (collectionHandles) => change({ collectionHandles }),
          })
        : nothing
    }
    ${pick.grades({
      id: "gradeContainer",
      label: "GRADES",
      placeholder: "e.g. 8",
      grades: question.grades,
      change: (grades) => change({ grades }),
    })}
    ${pick.standards({
      id: "standardContainer",
      label: "STANDARDS",
      placeholder: "Add standards",
      standards: question.standards,
      change: (standards) => change({ standards }),
    })}
    <div id="flexBox" ?hidden=${!showsMore}>
      ${isAdmin ? ofAdministrators(question) : nothing} ${more(state)} ${creditList(state)}
    </div>
    <button
      type="button"
      id="flexBoxControl"
      class="link-button"
      title=${showsMore ? "View less metadata" : "View more metadata"}
      aria-expanded="${showsMore}"
      aria-controls="flexBox"
      @click=${() => setDetails({ showsMore: !showsMore })}
    >
      ${showsMore ? "View less" : "View more"}
    </button>
    ${dates(question)}
  </section>`;
}

const ofAdministrators = ({ diagnostic, pSet, simIDs }: Question) =>
  html`<div class="field">
      <label for="diagnostic">Diagnostic</label>
      <input
        type="checkbox"
        id="diagnostic"
        .checked=${diagnostic}
        @change=${({ target }: Event) => change({ diagnostic: (target as HTMLInputElement).checked })}
      />
    </div>
    ${idList({
      id: "associatedModalities",
      label: "Associated Modalities",
      placeholder: "Add associated modalities",
      items: pSet,
      read: numberIn,
      change: (pSet) => change({ pSet }),
    })}
    ${idList({
      id: "simContainer",
      label: "Simulations",
      placeholder: "Add Simulations",
      items: simIDs,
      read: numberIn,
      change: (simIDs) => change({ simIDs }),
    })}`;

const more = ({ question, complaints, details }: BuilderState) =>
  html`${field({
    id: "sourceContainer",
    label: "SOURCE",
    value: question.source,
    attributes: { placeholder: "e.g. https://www.example.org/worksheet", autocomplete: "off" },
    onInput: (source) => change({ source }),
  })}
    ${languageLine(question, details)}
    ${field({
      id: "searchTermContainer",
      label: "SEARCH",
      value: question.searchTerms,
      complaint: complaintOf(complaints, "searchTermContainer"),
      attributes: { placeholder: "Enter Search terms separated by semi-colon (;)", autocomplete: "off" },
      onInput: (searchTerms) => change({ searchTerms }),
    })}
    ${licenseLine(question)}`;

function languageLine({ languageCode }: Question, { languages, language }: DetailsState) {
  const text = languageText(languageCode, languages ?? fallbackLanguages);
  return html`<fieldset class="field" ?disabled=${languages === null}>
    <label for="languageContainer">LANGUAGE</label>
    <div class="picker" @focusin=${openLanguage}>
      ${suggestionInput(
        {
          id: "languageContainer",
          placeholder: "e.g. en for English",
          onLeave: () => whenReleased(leaveLanguage),
        },
        language ?? { ...emptyField, text },
        languageField,
      )}
    </div>
  </fieldset>`;
}

const LICENSE = "CC BY-NC";

const licenseLine = ({ license }: Question) =>
  html`<div class="field">
    <label for="licenseContainer">Licensed under Creative Commons:</label>
    <div class="license">
      ${select({
        id: "licenseContainer",
        options: [...new Set([LICENSE, license])].map((name) => [name, name] as const),
        chosen: license,
        choose: (license) => change({ license }),
      })}
      <a href="https://creativecommons.org/licenses/by-nc/3.0/" target="_blank" rel="noopener">Learn More</a>
    </div>
  </div>`;

/** A question that isn't saved yet shows today's date. */
const dates = ({ createdOn, updatedOn }: Question) =>
  html`<dl class="dates">
    <div>
      <dt>Created On</dt>
      <dd>${momentText(createdOn ? new Date(createdOn) : new Date())}</dd>
    </div>
    ${
      updatedOn
        ? html`<div>
            <dt>Last Updated On</dt>
            <dd>${momentText(new Date(updatedOn))}</dd>
          </div>`
        : nothing
    }
  </dl>`;
