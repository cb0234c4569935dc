import { outcomeOf } from "../../../components/outcome";
import {
  getGroups,
  type NotificationChange,
  updateNotificationSettings,
} from "../../../content/notifications";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { save } from "../../saving";
import { region } from "../../store";
import { frequencyOf, type Kind, type KindName, type Letters, type Line, summaryOf, withKind } from "./state";

const { own, change } = region("letters");

export async function openDetails(): Promise<void> {
  change({ isOpen: true });
  const { list, groups } = own();
  const count = Object.keys(groups).length;
  if (count > 0 && (!list || (list !== "waiting" && "failure" in list))) await loadGroups();
}

export async function loadGroups(): Promise<void> {
  change({ list: "waiting" });
  const ended = await outcomeOf(getGroups(Object.keys(own().groups).length));
  if ("payload" in ended) {
    const known = (ended.payload.groups ?? []).filter(({ id }) => id in own().groups);
    change({ list: { payload: known } });
  } else change({ list: { failure: new RequestFailure(NO_GROUPS, ended.failure.reason) } });
}

export const NO_GROUPS = "Sorry, we could not load your groups right now. Please try again after some time.";

export const closeDetails = () => change({ isOpen: false, edited: null });

/** Opens the choices of a line, or closes them. */
export const edit = (line: Line) => change({ edited: own().edited === line ? null : line });

/**
 * Saves a change. If that fails, the line keeps its new state and says so; the summary still tells what the service
 * has.
 */
async function send(line: NonNullable<Letters["failed"]>, sent: NotificationChange): Promise<void> {
  change({ failed: null });
  const news = await save(() => updateNotificationSettings(sent), "");
  if (news === "saved") change({ summary: summaryOf(own()) });
  else change({ failed: line });
}

export function turnNewsletter(newsletter: boolean): void {
  change({ newsletter });
  const answer = newsletter ? "yes" : "no";
  void send("newsletter", { newNewsletter: answer, newUpdate: answer });
}

/** Turns letters of one kind on or off. Turned on, they begin with everything, at once. */
export function turnKind(groupID: string, name: KindName, isOn: boolean): void {
  const first = { isOn, often: "instant", isOwnOnly: false } as const;
  const line: Line = `${name}-${groupID}`;
  change({ groups: withKind(own(), groupID, name, isOn ? first : { isOn }) });
  if (!isOn && own().edited === line) change({ edited: null });
  void send(line, { [name]: isOn ? "yes" : "no", groupID });
}

export function chooseKind(groupID: string, name: KindName, choice: Partial<Kind>): void {
  change({ groups: withKind(own(), groupID, name, choice) });
  const kind = own().groups[groupID]![name];
  void send(`${name}-${groupID}`, {
    [name]: frequencyOf(kind),
    groupID,
    ...(kind.isOwnOnly && { onlyParticipation: "yes" }),
  });
}
