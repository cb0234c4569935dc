/**
 * The page's shared namespace, for what lower code asks of higher code and for the names that others rely on.
 * Each folder publishes its objects in its publish.ts, which a page's start calls, and declares their types there:
 *
 *   ae.controllers.tv = tv;
 *   declare module "./ae" {
 *     interface Controllers { tv?: typeof tv }
 *   }
 *
 * A member that a page may not have loaded is declared optional, and its callers ask for it at the
 * moment of the call.
 */
// biome-ignore-start lint/suspicious/noEmptyInterface: filled by the modules that publish here
/** The attempt controller. Whoever calls it from below src/attempt/ declares here what it calls. */
export interface AttemptController {}
/** The player's view. Whoever calls it from below src/player/ declares here what it calls. */
export interface PlayerView {
  render: PlayerRender;
}
/** What the player's view draws; declared like the view itself. */
export interface PlayerRender {}
export interface Services {}
export interface Utils {}

/** The shell object of the phone app, `davidiveDarHelper`; the files of src/shell/ declare its members. */
export interface DavidiveDarHelper {}
// biome-ignore-end lint/suspicious/noEmptyInterface: see above

export interface Controllers {
  tv?: AttemptController;
}
export interface Views {
  tv?: PlayerView;
}

export interface Namespace {
  controllers: Controllers;
  views: Views;
  services: Services;
  utils: Utils;
}

declare global {
  var ae: Namespace;
  /** Missing on the pages that don't load the shell. */
  var davidiveDarHelper: DavidiveDarHelper | undefined;
}

globalThis.ae ??= { controllers: {}, views: {}, services: {}, utils: {} } as Namespace;

export const ae: Namespace = globalThis.ae;
