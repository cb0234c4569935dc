// For pages of the site that announce the contest.
import "../../../../../../styles/guest";
import "./trevanta.view.css";
import { announceContest } from "../../../../../../../src/site/header/contest";
import { onceParsed } from "../../../../../../../src/site/once-parsed";
import { bringOwnSheet, onceStyled } from "../../../../../../../src/site/own-sheet";

bringOwnSheet();
globalThis.define?.([], () => onceStyled(() => onceParsed(announceContest)));
