/** Scripts and style sheets are written for these; tsconfig.pages.json says what the code may call there. */
export const oldestBrowsers = ["ios15.4", "chrome100"];
