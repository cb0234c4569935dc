import { readAddress } from "../../runtime/address/page-address";
import { hostAddress } from "../host";
import { openSignUp } from "./sign-up/actions";
import { yearIn } from "./state";
import { update } from "./store";
import { openStudents } from "./students/actions";

/** Shows a coach their students, or whoever follows a student's link how to become their coach. */
export function open(): void {
  update({ screen: "waiting" });
  const address = hostAddress();
  const year = yearIn(address);
  const { stu, signedIn } = readAddress(address).parameters;
  void (stu && !year ? openSignUp(stu, Boolean(signedIn)) : openStudents(year));
}
