import { gup } from "../src/runtime/address/addresses";
import { returnAddress } from "../src/runtime/address/return-address";
import { publishRuntime } from "../src/runtime/publish";

publishRuntime();

const back = returnAddress(gup("ep"));
if (back) document.querySelector<HTMLAnchorElement>("#backButton")!.href = back;
