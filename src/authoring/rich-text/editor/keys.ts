import {
  baseKeymap,
  chainCommands,
  createParagraphNear,
  exitCode,
  liftEmptyBlock,
  newlineInCode,
  splitBlockAs,
} from "prosemirror-commands";
import { redo, undo } from "prosemirror-history";
import { keymap } from "prosemirror-keymap";
import { liftListItem, sinkListItem, splitListItem } from "prosemirror-schema-list";
import type { Command } from "prosemirror-state";
import { goToNextCell } from "prosemirror-tables";
import { insert } from "../commands/around";
import { nextEntry } from "../commands/glossary";
import { toggle, toggleClass } from "../commands/words";
import { nodes } from "../stored/schema";
import { nextCell } from "./tables";

const item = nodes.item!;

const split = splitBlockAs((node, atEnd) =>
  atEnd || node.type === nodes.paragraph ? { type: nodes.paragraph!, attrs: { p: true } } : null,
);

/** Moves to the toolbar's buttons. Escape leads back from there. */
const toToolbar: Command = (_, __, view) => {
  const place = view?.dom.closest(".reveal-modal") ?? document;
  const control = place.querySelector<HTMLElement>(".rich-text-toolbar [tabindex='0']");
  control?.focus();
  return Boolean(control);
};

const writing: Record<string, Command> = {
  "Alt-F10": toToolbar,
  "Mod-b": toggle("strong"),
  "Mod-i": toggle("em"),
  "Mod-u": toggleClass("x-zembra-underline"),
  "Mod-z": undo,
  "Mod-y": redo,
  // Some computers tell the same letter with and without Shift. With nothing to redo, the key would undo.
  "Shift-Mod-z": chainCommands(redo, () => true),
};

/** Tab leaves the editor, except in lists and tables. */
export const textKeys = [
  keymap({
    ...writing,
    "Shift-Enter": chainCommands(
      exitCode,
      insert(() => nodes.break!.create()),
    ),
    Enter: chainCommands(
      splitListItem(item),
      nextEntry,
      newlineInCode,
      createParagraphNear,
      liftEmptyBlock,
      split,
    ),
    Tab: chainCommands(nextCell, sinkListItem(item)),
    "Shift-Tab": chainCommands(goToNextCell(-1), liftListItem(item)),
  }),
  keymap(baseKeymap),
];

/** For fields of one line, where Enter does nothing. */
export const lineKeys = [
  keymap({ ...writing, Enter: () => true, "Shift-Enter": () => true, "Mod-Enter": () => true }),
  keymap(baseKeymap),
];
