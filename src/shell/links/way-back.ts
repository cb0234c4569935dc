import { readReturnAddress } from "../../runtime/address/page-address";
import { setBackButtonHandler } from "../slots";
import { init } from "../start/follow-phone";

/**
 * Leads the control back to where the page was opened from, if its address says so. The phone's back button then
 * does what the control does.
 */
export function leadBack(control: HTMLAnchorElement): void {
  control.href = readReturnAddress() ?? control.href;
  control.target = "_top"; // a framed page returns to the one around it
  setBackButtonHandler(() => {
    control.click();
    return true;
  });
  init();
}
