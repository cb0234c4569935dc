import { Events } from "../runtime/events";

/** The event operations of `ae.controllers.tv`. */
export const events = Events();
