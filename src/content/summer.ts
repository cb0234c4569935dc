import { type Member, rememberMember } from "../assessment/member";
import { LAST_SUMMER, THIS_SUMMER } from "../assessment/member/season";
import type { PointsAndAwards, Test } from "../assessment/records";
import { given } from "../assessment/requests";
import { markedForApp } from "../runtime/requests/app-marker";
import { fetchReply, RequestFailure } from "../runtime/requests/fetch-reply";

/** The challenges, by the names under which their attempts are kept. */
export type ChallengeYear = typeof LAST_SUMMER | typeof THIS_SUMMER;

export interface ChallengeMember extends Member {
  summerChallenge?: Member["summerChallenge"] & {
    /** Encoded ids of the branches that the member chose. */
    branches?: string[];
    /** Those of them in which every concept is practised. */
    completed?: string[];
    /** The member wants to be reminded every day. */
    notification?: boolean;
    /** The person who has signed up as the member's coach. */
    coach?: { _id?: string };
    /** The member's id, as coaches and students name each other. */
    memberID?: string | number;
    /** Ids of the students whom the member coaches. */
    myStudents?: (string | number)[];
    /** For members who took part in the challenge before, as a student or as a coach. */
    prevYear?: { myStudents?: (string | number)[] };
  } & Coach;
  /** Whether the app may show notices; unless it says no, it may. */
  inAppNotification?: boolean;
}

/** Who follows the member's practice. */
export interface Coach {
  coachEmail?: string;
  coachName?: string;
  /** Such as "teacher", "parent", "friend" or "other". */
  coachType?: string;
  /** The member gets letters that remind them to practise. */
  emails?: boolean;
}

/** Added to the question who is signed in, it asks for all that the challenge knows of the member. */
export const withChallenge = `?scInfo=${THIS_SUMMER}&scProperties=True&prevScInfo=${LAST_SUMMER}&scStudents=True`;

export async function getUserInfo(): Promise<{ member?: ChallengeMember }> {
  const info = await fetchReply<{ member?: ChallengeMember }>(
    markedForApp(`/assessment/api/get/info/my${withChallenge}`),
  );
  rememberMember(info.member?.uID);
  return info;
}

/** The member who has come to the challenge's page; for guests, only when the challenge ends. */
export async function getVisitor(): Promise<{ member?: ChallengeMember; endDate?: string }> {
  try {
    return await fetchReply<{ member?: ChallengeMember }>(
      `/assessment/api/get/info/my${withChallenge}&scDates=True`,
    );
  } catch (failure) {
    if (!(failure instanceof RequestFailure) || failure.reason === "lost") throw failure;
    return { endDate: failure.response?.summerChallenge?.scEndDate };
  }
}

/** The practice on a card of the challenge. */
export interface CardPractice extends Test {
  /** The challenge's day, from 1. */
  day?: number;
  conceptNode?: Test["conceptNode"] & { stEID?: string; parentID?: string };
  /** Missing until the member has begun. */
  pointsAndAwards?: PointsAndAwards;
}

export interface SummerDayCards {
  challengeDay?: number;
  enrolledDay?: number;
  reachedGoal?: boolean;
  member?: ChallengeMember;
  /** The practices of each branch, in the order of the cards. */
  tests?: Record<string, { practice: CardPractice }>;
  message?: string;
}

/** The cards of today, or of so many days before; those of a student for their coach. */
export function getPracticeCards(
  call: { daysAgo?: number; studentID?: string } = {},
): Promise<SummerDayCards> {
  const day = call.daysAgo ? `pastday/${call.daysAgo}` : "today";
  return fetchReply(markedForApp(`/assessment/api/sc/get/concepts/${day}`), {
    data: given(call, "studentID"),
  });
}

export interface SummerDay {
  /** From 1; weeks begin on Monday. */
  week: number;
  /** 1 is Monday. */
  weekday: number;
  day: number;
  concepts: unknown[];
  correctAnswers: number;
  reachedGoal?: boolean;
  startTime: string;
  endTime: string;
  /** Seconds. */
  timeSpent: number;
  /** Marks the day that is today. */
  challengeDay?: boolean;
}

export interface SummerWeekReport {
  summerChallenge?: {
    /** What the member did on each of the challenge's days up to today, by the day's number. */
    results: Record<string, SummerDay>;
    enrolledDay: number;
    daysStreak?: number;
  };
}

export function getWeekView(call: { studentID?: string } = {}): Promise<SummerWeekReport> {
  return fetchReply(markedForApp(`/assessment/api/sc/get/reports/all?attemptType=${THIS_SUMMER}`), {
    data: given(call, "studentID"),
  });
}

export interface SummerFinalReport {
  /** Missing for a member who took no part. */
  summerChallenge?: {
    noOfDaysPracticed: number;
    noOfGoalHit: number;
    totalCorrectAnswers: number;
    bestStreak: number;
    /** Minutes. */
    totalTimeSpent: number;
    /** Titles of concepts, by the name of their subject in capitals. */
    branchAndConceptPracticed: Record<string, string[]>;
    averageScores?: { name: string; averageScore: number }[];
    userFirstName: string;
    userLastName?: string;
  };
}

export function getSCFinalReport(
  attemptType: ChallengeYear,
  call: { studentID?: string } = {},
): Promise<SummerFinalReport> {
  return fetchReply(markedForApp(`/assessment/api/sc/get/reports/summary?attemptType=${attemptType}`), {
    data: given(call, "studentID"),
  });
}

/** Puts a concept in the place of a branch's card. */
export function updateSelectedConcept(branch: string, encodedID: string): Promise<SummerDayCards> {
  return fetchReply(markedForApp(`/assessment/api/sc/change/concept/${branch}`), { data: { encodedID } });
}

/** Minutes from the device's time to that of Greenwich: -330 in Delhi. */
const timezone = () => new Date().getTimezoneOffset();

export function updateSummerChallenge(
  changes: {
    branches: string[];
    /** Whether the member and the coach get notices and letters; null leaves that as it is. */
    notification: boolean | null;
  } & Coach,
): Promise<{ member?: ChallengeMember }> {
  const { branches, notification } = changes;
  return fetchReply(markedForApp("/assessment/api/sc/update/member"), {
    type: "POST",
    data: {
      branches: branches.join(","),
      timezone: timezone(),
      ...given(changes, "coachEmail", "coachName", "coachType"),
      ...(notification !== null && { notification, emails: notification }),
    },
  });
}

/**
 * Names a coach, who gets a letter, or says whether the member wants letters. A reply without the member has a `message`
 * that says why not.
 */
export function notifyEmailCoach(coach: Coach): Promise<{ member?: ChallengeMember; message?: string }> {
  return fetchReply(markedForApp("/assessment/api/sc/update/member?notification=True"), {
    type: "POST",
    data: { ...coach },
  });
}

/** A reply without the member has a `message`: they have joined before. */
export function enrollSCUser(): Promise<{ member?: ChallengeMember; message?: string }> {
  return fetchReply(markedForApp("/assessment/api/sc/enroll/member"), {
    type: "POST",
    data: { timezone: timezone() },
  });
}

const SERVICE_PATH = "/assessment/api/sc";

/** What somebody hears of a student who wants them as a coach. */
export type Student = Pick<ChallengeMember, "firstName" | "email" | "summerChallenge">;

/** The student's id comes encoded for an address, here and below. */
export function getStudentInfo(id: string): Promise<{ member?: Student }> {
  return fetchReply(`${SERVICE_PATH}/get/info/member?stu=${id}`);
}

/** Makes whoever is signed in the student's coach. */
export function addCoachForStudent(id: string): Promise<unknown> {
  return fetchReply(`${SERVICE_PATH}/add/coach?stu=${id}`);
}

/** The role of a coach, and its number at the sign-in service. */
export const COACH = { role: "mentor", id: "16" };

export function updateRole(memberID: string | number, role: string): Promise<unknown> {
  return fetchReply(`/auth/update/member/role/${memberID}/${role}`);
}

/** Whoever is signed in, with the students whom they coached in that challenge. */
export async function getCoach(challenge: string): Promise<{ member?: ChallengeMember }> {
  const info = await fetchReply<{ member?: ChallengeMember }>("/assessment/api/get/info/my", {
    data: { scInfo: challenge, scStudents: "True", scProperties: "True" },
  });
  rememberMember(info.member?.uID);
  return info;
}

/** A student's current week, for their coach. */
export interface StudentWeekReport {
  summerChallenge?: {
    userFirstName?: string;
    userLastName?: string;
    /** Which entry of `results` is today's. */
    challengeDay?: string | number;
    /** What the student did from Monday up to today, by the challenge's days. */
    results?: Record<string, StudentDay>;
    /** The subjects that the student has chosen. */
    branches?: { name: string }[];
  };
}

export interface StudentDay {
  reachedGoal?: boolean;
  concepts?: {
    conceptNode?: { branch?: { name?: string } };
    pointsAndAwards?: PointsAndAwards;
  }[];
}

export function getStudentDailyReport(studentID: string | number): Promise<StudentWeekReport> {
  return fetchReply(`${SERVICE_PATH}/get/reports/week`, { data: { attemptType: THIS_SUMMER, studentID } });
}

/** A few words from a coach, which reach the student by e-mail and as a notice. */
export function sendNudgeMessage(message: {
  receiverID: string | number;
  msg: string;
  senderID?: string | number;
}): Promise<unknown> {
  const { receiverID, msg, senderID } = message;
  return fetchReply("/assessment/api/send/message/user", {
    type: "POST",
    data: {
      receiverID,
      msg,
      subject: "Your coach sent you a message | Zembra Korvella Program",
      senderID,
      msgType: "SC_COACH_MSG",
      toEmail: true,
      toPush: true,
      deepLink: "",
    },
  });
}
