import { html, live } from "../../../platform/markup";
import { send, write } from "./actions";
import { type Choice, readyMade, type StudentCard } from "./state";

/** Two messages that are ready to send, and room for the coach's own words. */
export function messageView({ id, message }: StudentCard, firstName: string) {
  const { choice, own, isSending, notice } = message;
  const option = (value: Choice, label: unknown) =>
    html`<label class="choice">
      <input
        type="radio"
        name="message-${id}"
        .checked=${live(choice === value)}
        @change=${() => write(id, { choice: value })}
      />
      ${label}
    </label>`;
  return html`<fieldset class="message-box">
    <legend>Send <bdi>${firstName}</bdi> a message</legend>
    ${option("choice1", readyMade.choice1)} ${option("choice2", readyMade.choice2)}
    <div class="own">
      ${option("choice3", html`<span class="unseen">Write your own message</span>`)}
      <textarea
        class="custom-nudge-msg"
        rows="2"
        dir="auto"
        placeholder="Write your own message"
        aria-label="Write your own message"
        .value=${live(own)}
        @focus=${() => choice !== "choice3" && write(id, { choice: "choice3" })}
        @input=${({ target }: Event) => write(id, { own: (target as HTMLTextAreaElement).value })}
      ></textarea>
    </div>
    <p class="notice ${notice?.isRefusal ? "refusal" : ""}" role="status">${notice?.text}</p>
    <button type="button" class="button small ${isSending ? "disabled" : ""}" aria-busy=${isSending} @click=${() => send(id)}>
      Send Message
    </button>
  </fieldset>`;
}
