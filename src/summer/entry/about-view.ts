/*
 * Supplies the parts that introduce the challenge: a banner, the steps to follow, and a link to an
 * earlier report. They keep no state; what the link opens is up to the caller.
 */
import { html, nothing } from "../../platform/markup";
import { friends } from "../pictures";
import "./entry.css";

/**
 * Built once, when the module loads, as nothing in it changes. The `tabindex` of -1 lets code move
 * the focus to the heading without making it a stop for the Tab key.
 */
export const banner = html`<div class="banner">
  ${friends}
  <h1 tabindex="-1">Korvella <span class="ribbon">Summer 2017</span></h1>
  <p class="claim">Get active and happy this summer.</p>
  <p>Build your math and science skills with daily practice.</p>
</div>`;

/** Tells in a few steps how the challenge works. */
export function steps() {
  // Asked at each call, since the app gets a heading and a slightly different wording.
  const isApp = assessment_configs.isApp();
  // Each entry holds the ending of the icon's class, the title and the text, in the order in which
  // they are unpacked below.
  const all = [
    ["subjects", "PICK", "Pick the subjects you want to practice."],
    ["check", "PRACTICE", `${isApp ? "Practice" : "Practice something"} every day. Anytime and anywhere.`],
    ["trend", "PROGRESS", "We will help you stay on track and monitor your progress."],
  ];
  return html`<div class="steps">
    ${isApp ? html`<h2>Here's all you need to do:</h2>` : nothing}
    <ol>
      ${all.map(
        ([icon, title, text]) =>
          html`<li>
            <span class="badge-icon"><span class="icon icon-${icon}"></span></span>
            <span><b>${title}</b> ${text}</span>
          </li>`,
      )}
    </ol>
  </div>`;
}

/** A link to the report of an earlier summer. */
export const reportLink = (text: string, open: () => void, question = "") =>
  html`<p class="earlier">
    <span class="icon icon-star"></span>
    <span>
      ${question}
      <button type="button" class="link-button" @click=${open}>${text}</button>
    </span>
  </p>`;
