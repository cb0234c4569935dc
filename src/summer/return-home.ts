import { writeAddress } from "../runtime/address/page-address";
import { pages } from "../runtime/address/pages";
import { type AppView, appLocalStorage } from "../shell/app-state";

/** Goes back to the view of the home page from which the menu has led here. */
export function returnHome(view: AppView): void {
  appLocalStorage.setItem("practice-app-view", view);
  const parameters = { assignmentPage: view === "assignment" || undefined };
  location.replace(writeAddress(pages.home(), { parameters }));
}
