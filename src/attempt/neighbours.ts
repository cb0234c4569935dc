// What the attempt calls of its own layers that a page may lack.
declare global {
  /** The first-run walkthrough of adaptive practice. */
  var adaptiveWalkthrough: AdaptiveWalkthrough | undefined;
}

export interface AdaptiveWalkthrough {
  init(options: {
    container: HTMLElement | null;
    isUserSignedin: boolean;
    success(): void;
    exit(): void;
  }): void;
}

declare module "../runtime/ae" {
  interface DiagnosticView {
    /** Forgets what it knows of the page's earlier attempt. */
    reset(): void;
  }
  interface AttemptController {
    logAdsEvent?(answer: {
      status?: string;
      timespent?: number;
      sequence?: number;
      practiceType?: string;
      /** Names of the fields that are sent enciphered. */
      encrypted?: string[];
      action?: string;
    }): void;
    logStartTestEvent?(): void;
    /** Goes to the sign-in page, and from there to the address or to the attempt's report. */
    showSigninDialog?(returnTo?: string): void;
    /** Loads the messages that encourage a learner after an answer. */
    initEncMessage?(): void;
  }
}
