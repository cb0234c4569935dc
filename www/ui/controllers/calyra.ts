// For pages inside a lab host, which load it beside the player: no page of ours does.
import { calyra } from "../../../src/attempt/lab-host/bridge";
import { ae } from "../../../src/runtime/ae";

ae.controllers.calyra = calyra;
calyra.init();
