// What the attempt calls of the layers beside it that a page may lack.
declare module "../runtime/ae" {
  interface DiagnosticView {
    /** Forgets what it knows of the page's earlier attempt. */
    reset(): void;
  }
}
