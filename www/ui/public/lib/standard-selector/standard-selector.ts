// For pages on which standards are picked in a text field. They load it as a plain script.
import "../../../../styles/guest";
import "../../../../styles/icons.css";
import { publishStandardSelector } from "../../../../../src/authoring/pickers/standard-selector";
import { bringOwnSheet } from "../../../../../src/site/own-sheet";

bringOwnSheet();
publishStandardSelector();
