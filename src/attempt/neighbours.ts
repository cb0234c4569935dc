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
}
