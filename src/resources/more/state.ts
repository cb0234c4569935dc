/** A practice, and who looks at it. */
export interface MoreOptions {
  encodedID: string;
  artifactID: string;
  testTitle: string;
  /** The test's name, such as "quiz/lines/ben"; "" when the page knows the test by its id. */
  testPerma: string;
  testHandle: string;
  isSignedIn: boolean;
  isStudent: boolean;
  /** The teacher waits for the site's dialog, in which they choose a class. */
  isAssigning: boolean;
  /** The choice of formats for a worksheet is open. */
  isChoosing: boolean;
  /** A worksheet is being ordered. */
  isOrdering: boolean;
}

export const worksheetPerma = ({ testPerma, testHandle }: MoreOptions): string =>
  testPerma || `practice/${testHandle}`;

/** The quiz builder, which takes all after "coversheetUrl=" for the address to return to. */
export function customizeAddress({ encodedID }: MoreOptions, { pathname, search }: Location): string {
  const builder = `${API_SERVER_URL}/create/exercise/test/`;
  return `${builder}?referrer=coversheet&questionEID=${encodedID}&coversheetUrl=${pathname}${search}`;
}
