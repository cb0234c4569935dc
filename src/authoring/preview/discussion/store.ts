/*
 * Holds the state that the modules of this page share.
 */
import { store } from "../../../platform/store";
import { type DiscussionPreview, firstState } from "./state";

export const { state, update, start } = store<DiscussionPreview>(firstState);
