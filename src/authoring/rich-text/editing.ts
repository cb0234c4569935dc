/** All that needs the editor's own code, which loads while the page already shows its form. */
export * from "./editors";
export { publishRichText } from "./publish";
export { fillToolbar } from "./toolbar/toolbar";
