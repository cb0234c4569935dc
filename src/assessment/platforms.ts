// Learners hand their best score on to the classes of learning platforms.

import { PATIENCE } from "../platform/http";
import { fetchReply } from "../runtime/requests/fetch-reply";
import type { PointsAndAwards, TestScore } from "./records";

export interface BestScores {
  /** Adaptive practices have them. The service leaves out an "s". */
  pointAndAwards?: PointsAndAwards;
  highestScore?: TestScore;
  testScores?: TestScore[];
}

export const getBestScores = (testId: string, lmsAppName: string, collection: Record<string, string>) =>
  fetchReply<BestScores>(`/assessment/api/get/info/testScores/my/test/${testId}`, {
    data: { minimal: true, lmsAppName, includeHighest: "True", includePandA: true, ...collection },
    timeout: PATIENCE,
  });

export interface PlatformTurnIn {
  appName: string;
  appID: string;
  launchKey: string;
  /** Joined by commas. */
  groupIDs: string;
  /** Where the platform shows the score. */
  lmsAppUrl: string;
}

/** Gives the attempt as it stands then. */
export const turnInScore = (testScoreID: string, data: PlatformTurnIn) =>
  fetchReply<{ testScore?: TestScore }>(`/assessment/api/turnIn/lms/testScore/${testScoreID}`, {
    type: "POST",
    data: { ...data },
    timeout: PATIENCE,
  });
