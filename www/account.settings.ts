import "../src/runtime/config";
import { gup } from "../src/runtime/addresses";
import { returnAddress } from "../src/runtime/return-address";

const back = returnAddress(gup("ep"));
if (back) document.querySelector<HTMLAnchorElement>("#backButton")!.href = back;
