import { draw } from "../../platform/markup";
import { followHost } from "../host";
import { welcome } from "./actions";
import { start } from "./store";
import { landingPage } from "./view";

/** The first page of the challenge on the web site. */
export function startLanding(): void {
  start((state) => draw(landingPage(state), document.body));
  followHost();
  void welcome();
}
