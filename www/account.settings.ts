import "../src/runtime/config";
import { gup } from "../src/runtime/address/addresses";
import { returnAddress } from "../src/runtime/address/return-address";

const back = returnAddress(gup("ep"));
if (back) document.querySelector<HTMLAnchorElement>("#backButton")!.href = back;
