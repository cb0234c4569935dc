import { phone } from "../../platform/phone";

/** Build numbers of the app on this device; 0 for none, the past ones oldest first. */
interface InstallState {
  current: number;
  past: number[];
}

declare global {
  var update_info: InstallState;
}

/** Finds out which builds were installed before this one, then goes on, whatever came of it. */
export function runInstallScripts(onSuccessCallBack: () => void): void {
  globalThis.update_info = { current: 0, past: [] };
  const fail = (error: { code: number }) => {
    onInstallError(error);
    onSuccessCallBack();
  };

  const { files } = phone;
  if (!files) {
    fail({ code: 0 });
    return;
  }
  files.openDirectory(
    "org.zembra.practice",
    (directory) =>
      files.readText(`${directory}install_state.nfo`, (text) => {
        globalThis.update_info = withThisBuild(readState(text));
        onSuccessCallBack();
      }),
    fail,
  );
}

function readState(text: string): InstallState {
  try {
    const state = text ? JSON.parse(text) : {};
    return { current: Number(state.current) || 0, past: Array.isArray(state.past) ? state.past : [] };
  } catch {
    console.log("Error parsing json. Make sure the file is written with JSON.stringify");
    return { current: 0, past: [] };
  }
}

function withThisBuild({ current, past }: InstallState): InstallState {
  if (!APP_VERSION || APP_VERSION === current) return { current, past };
  return { current: APP_VERSION, past: current > 0 ? [...past, current] : past };
}

/** Codes of the phone's file interface. */
const fileErrors: Record<number, string> = {
  1: "NOT_FOUND_ERR",
  2: "SECURITY_ERR",
  7: "INVALID_STATE_ERR",
  9: "INVALID_MODIFICATION_ERR",
  10: "QUOTA_EXCEEDED_ERR",
};

export function onInstallError(e: { code: number }): void {
  console.log(`Error: ${fileErrors[e.code] ?? "Unknown Error"}`);
  console.log(e);
}
