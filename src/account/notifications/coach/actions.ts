import { type Coach as CoachDetails, notifyEmailCoach } from "../../../content/summer";
import type { News } from "../../news";
import { sendChange } from "../../saving";
import { region } from "../../store";
import { complaintsAbout } from "./state";

const { own, change } = region("coach");

export const typeIn = (field: "name" | "email") => (text: string) =>
  change({ [field]: text, wrong: {}, news: "" });

export const chooseType = (type: string) => change({ type, wrong: {}, news: "" });

export async function turnReminders(emails: boolean): Promise<void> {
  change({ emails, reminderNews: "" });
  const news = await send({ emails });
  change({ reminderNews: news === "saved" ? "" : news });
}

export async function saveCoach(event: Event): Promise<void> {
  event.preventDefault();
  if (own().news === "saving") return;
  const { email, type, emails } = own();
  const name = own().name.replace(/\s+/g, " ");
  const wrong = complaintsAbout({ name, email });
  change({ wrong });
  if (wrong.name || wrong.email) return;
  change({ news: "saving" });
  change({ news: await send({ coachEmail: email, coachName: name, coachType: type, emails }) });
}

async function send(coach: CoachDetails): Promise<News> {
  const ended = await sendChange(() => notifyEmailCoach(coach));
  if ("payload" in ended) {
    const message = ended.payload?.message;
    return message ? { trouble: message } : "saved";
  }
  return { trouble: ended.failure.message };
}
