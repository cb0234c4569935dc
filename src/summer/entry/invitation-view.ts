import { html, nothing } from "../../platform/markup";
import { friends } from "../pictures";
import type { SummerState } from "../state";
import { accept, decline } from "./actions";
import "./entry.css";

/** Asks the member to take part. */
export function invitationView({ entry: { isJoining, failure } }: SummerState) {
  const isApp = assessment_configs.isApp();
  const steps = [
    ["subjects", "PICK", "Pick the subjects you want to practice."],
    ["check", "PRACTICE", isApp ? "Practice every day." : "Practice something every day."],
    ["trend", "PROGRESS", "We will help you stay on track and monitor your progress."],
  ];
  return html`<section class="invitation">
    <div class="banner">
      ${friends}
      <h1 tabindex="-1">Korvella <span class="ribbon">Summer 2017</span></h1>
      <p class="claim">Get active and happy this summer.</p>
      <p>Build your math and science skills with daily practice.</p>
    </div>
    <div class="answer">
      ${isApp ? nothing : html`<h2>Are you a student?</h2>`}
      <p class=${failure ? "message poor" : "unseen"} role="alert">${failure?.message}</p>
      <button type="button" class="button wide" aria-busy=${isJoining} @click=${accept}>
        ${isJoining ? html`<span class="loader"></span><span class="unseen">one moment</span>` : "I accept the challenge"}
      </button>
      ${
        isApp
          ? html`<button type="button" class="link-button" ?disabled=${isJoining} @click=${() => decline()}>
              I don't want to participate
            </button>`
          : nothing
      }
    </div>
    <div class="steps">
      ${isApp ? html`<h2>Here's all you need to do:</h2>` : nothing}
      <ol>
        ${steps.map(
          ([icon, title, text]) =>
            html`<li>
              <span class="badge-icon"><span class="icon icon-${icon}"></span></span>
              <span><b>${title}</b> ${text}</span>
            </li>`,
        )}
      </ol>
    </div>
  </section>`;
}
