import { getAssessmentFrameListener, type SharedTest } from "../../runtime/frame/frames";
import { frameHost } from "../../runtime/frame/host";
import type { ListedTest } from "./state";
import { state, update } from "./store";

// Only the page around this one knows where tests are read, written and shared. Without it, these do nothing.

export const open = ({ handle, encodedID, type }: ListedTest, mode: "read" | "edit"): void =>
  frameHost().loadTestDetails?.({ handle, encodedId: encodedID, type, mode });

export const create = (): void => frameHost().loadTestDetails?.({ mode: "create" });

export function share(test: ListedTest, shareVia: SharedTest["shareVia"]): void {
  const { handle, encodedID, type, conceptHandle, branchHandle } = test;
  const host = getAssessmentFrameListener();
  closeSharing();
  const place = { concepthandle: conceptHandle, branchhandle: branchHandle };
  if (host) host.shareTest?.({ handle, encodedId: encodedID, type, shareVia, ...place });
  else alert(`${handle} ${encodedID} ${shareVia}`);
}

export const openSharing = (id: string): void => update({ sharing: id });

export function closeSharing(): void {
  if (state().sharing !== null) update({ sharing: null });
}
