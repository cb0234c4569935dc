import { Events } from "../runtime/events";

/** The player's one table of events: its own operations and those of `ae.views.tv` meet here. */
export const events = Events();
