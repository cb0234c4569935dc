// For pages of the site that announce the contest.
import "../../../../../../styles/guest";
import "./trevanta.view.css";
import { onceParsed } from "../../../../../../../src/platform/once-parsed";
import { announceContest } from "../../../../../../../src/site/header/contest";
import { bringOwnSheet, onceStyled } from "../../../../../../../src/site/own-sheet";

bringOwnSheet();
globalThis.define?.([], () => onceStyled(() => onceParsed(announceContest)));
