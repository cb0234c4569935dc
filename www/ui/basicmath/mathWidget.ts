import { sharedLibrary } from "../../../src/analytics/orvexjs";
import { publishArithmetic } from "../../../src/arithmetic/publish";
import { sendRequest } from "../../../src/platform/http";
import { settings } from "../../../src/platform/settings";

const clientID = settings().ANALYTICS_CLIENT_ID;
sharedLibrary().set("config", {
  clientID,
  declarativePlugin: { enabled: true, additionalDomEvents: "touchend" },
});

const place = document.getElementById("arithmetic-interactive")!;
const qid = new URLSearchParams(location.search).get("qid");
if (qid) load(qid);
else console.log("Please provide a qid");

function load(qID: string): void {
  sendRequest({
    url: "../../api/render/questionInstance",
    data: { qID, nocache: "True", evalData: "True", encryptEval: "False", preview: "true" },
    cache: false,
    withCredentials: true,
    dataType: "json",
    success(reply) {
      if (reply?.responseHeader?.status !== 0) {
        offerRetry(qID);
        return;
      }
      const widget = publishArithmetic();
      widget.createContainers();
      widget.processResponse(reply.response);
    },
    error: () => offerRetry(qID),
  });
}

function offerRetry(qID: string): void {
  const retry = document.createElement("button");
  retry.className = "button";
  retry.textContent = "Try again";
  retry.addEventListener("click", () => {
    place.replaceChildren("Loading ...");
    load(qID);
  });
  const message = document.createElement("p");
  message.textContent = "The problem could not be loaded.";
  place.replaceChildren(message, retry);
}
