import { readReturnAddress } from "../src/runtime/address/page-address";
import { publishRuntime } from "../src/runtime/publish";

publishRuntime();

const back = readReturnAddress();
if (back) document.querySelector<HTMLAnchorElement>("#backButton")!.href = back;
