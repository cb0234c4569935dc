import { sharedLibrary } from "../analytics/orvexjs";
import { sendRequest } from "../platform/http";
import { settings } from "../platform/settings";
import { readAddress } from "../runtime/address/page-address";
import { publishArithmetic } from "./publish";

const place = () => document.getElementById("arithmetic-interactive")!;

/** The page of one exercise, which other sites frame too: loads the problem that its address names. */
export function startExercisePage(): void {
  sharedLibrary().set("config", {
    clientID: settings().ANALYTICS_CLIENT_ID,
    declarativePlugin: { enabled: true, additionalDomEvents: "touchend" },
  });
  const qid = readAddress().parameters.qid;
  if (qid) load(qid);
  else console.log("Please provide a qid");
}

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
    place().replaceChildren("Loading ...");
    load(qID);
  });
  const message = document.createElement("p");
  message.textContent = "The problem could not be loaded.";
  place().replaceChildren(message, retry);
}
