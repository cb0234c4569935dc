import { field } from "../../../components/field";
import { html } from "../../../platform/markup";
import { complaintOf } from "../kinds/complaint";
import { pick } from "../picker";
import type { BuilderState } from "../state";
import { change } from "../store";

/** What the question practises, and for whom. */
export const questionDetails = ({ question, complaints, member, encodedID }: BuilderState) =>
  html`<section id="metadata" class="details">
    <h2>${question.answers.type === "geometry-interactive" ? "Interactive Details" : "Question Details"}</h2>
    ${pick.concepts({
      id: "conceptContainer",
      label: "CONCEPTS",
      placeholder: "Add concepts",
      concepts: question.concepts,
      isAdmin: member?.isAdmin === true,
      own: encodedID,
      change: (concepts) => change({ concepts }),
    })}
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
    ${field({
      id: "sourceContainer",
      label: "SOURCE",
      value: question.source,
      attributes: { placeholder: "e.g. https://www.example.org/worksheet", autocomplete: "off" },
      onInput: (source) => change({ source }),
    })}
    ${field({
      id: "searchTermContainer",
      label: "SEARCH",
      value: question.searchTerms,
      complaint: complaintOf(complaints, "searchTermContainer"),
      attributes: { placeholder: "Enter Search terms separated by semi-colon (;)", autocomplete: "off" },
      onInput: (searchTerms) => change({ searchTerms }),
    })}
  </section>`;
