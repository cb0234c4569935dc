import { draw } from "../platform/markup";
import { publishResources } from "../resources/publish";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { bindForLoad } from "../runtime/frame/frame-size";
import type { PageKind } from "../runtime/index-page/url-resolver";
import { setBackButtonHandler } from "../shell/slots";
import { init } from "../shell/start/follow-phone";
import { goBack } from "./actions";
import { begin } from "./loading";
import { publishDetails } from "./publish";
import { publishReport } from "./publish-report";
import { leaveReport } from "./report";
import { firstState } from "./state";
import { start, state } from "./store";
import { detailsPage } from "./view";

/** What the index page becomes: a practice or quiz before its start, or the report of an attempt. */
export const detailsKind = (loadPlayer: () => Promise<void>): PageKind => ({
  template: detailsPage(firstState),
  start() {
    useResponseCache();
    publishResources();
    publishDetails();
    publishReport();
    start((state) => state.isReport || draw(detailsPage(state), document.getElementById("appContainer")!));
    setBackButtonHandler(() => {
      if (state().isReport) leaveReport();
      else goBack();
      return true;
    });
    // A report that is shown at once draws its own way back.
    begin(loadPlayer);
    init();
    bindForLoad();
  },
});
