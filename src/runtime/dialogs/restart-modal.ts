import { draw, html } from "../../platform/markup";

/** Adds the question whether to restart to the page; the caller binds its buttons and shows it. */
export function getRestartModal(): void {
  const question = document.createDocumentFragment();
  draw(
    html`<div id="restartAlert" class="restart-modal zembra-ui" role="alertdialog" aria-labelledby="restartText">
        <div class="message-body-text" id="restartText">
          Your progress will be reset. Are you sure you want to restart?
        </div>
        <div class="btn-cont">
          <button type="button" id="closeRestartModal" class="button dusty-grey closeModal">Cancel</button>
          <button type="button" id="restartActivity" class="button turquoise restartActivity">Yes</button>
        </div>
      </div>
      <div id="pageOverlay" class="window-page-disable zembra-ui"></div>`,
    question,
  );
  document.body.append(question);
}
