import { THIS_SUMMER } from "../assessment/member/season";
import { tell } from "../assessment/requests";
import {
  addCoachForStudent,
  type Coach,
  enrollSCUser,
  getSCFinalReport,
  getStudentInfo,
  notifyEmailCoach,
  updateRole,
} from "../content/summer";

interface Call {
  success?(reply: any): void;
  error?(failure?: any): void;
}

/** For callers who expect the whole reply with its header. All others get its content alone. */
const whole = ({ success, error }: Call): Call => ({
  success: (response) => success?.({ responseHeader: { status: 0 }, response }),
  error,
});

/** For callers who don't expect to hear why it failed. */
const plain = ({ success, error }: Call): Call => ({ success, error: () => error?.() });

/** Passes a reply on to callbacks. For a request without a reply, `error` runs as well. */
const answer = (reply: Promise<unknown>, call: Call): void =>
  void tell(reply, call, { envelope: true, lost: (request) => call.error?.(request) });

/** The challenge's requests for other scripts of the web site. */
const service = {
  enrollSCUser: (call: Call) => answer(enrollSCUser(), plain(call)),
  notifyEmailCoach(call: Call & { data: Coach }): void {
    const named = notifyEmailCoach(call.data).then(({ member }) => member?.summerChallenge);
    const { success, error } = call;
    answer(named, plain({ success: (challenge) => (challenge ? success?.(challenge) : error?.()), error }));
  },
  getPreviousSCFinalReport: (call: Call = {}) => answer(getSCFinalReport(THIS_SUMMER), whole(call)),
  getStudentInfo: (call: Call & { studentUID: string }) => answer(getStudentInfo(call.studentUID), call),
  addCoachForStudent: (call: Call & { studentUID: string }) =>
    answer(addCoachForStudent(call.studentUID), call),
  updateRole: (call: Call & { userID: string | number; roleID: string }) =>
    answer(updateRole(call.userID, call.roleID), whole(call)),
};

export function publishSummer(): void {
  globalThis.summer = { ...globalThis.summer, service };
}

declare global {
  var summer: { service: typeof service } | undefined;
}
