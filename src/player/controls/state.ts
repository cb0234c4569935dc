export interface ControlsState {
  /** The phone's layout: always in the app, elsewhere on windows of at most 600 pixels. */
  mobileView: boolean;
  /** Of at least 768 pixels; kept, since to ask the window makes the browser lay the page out. */
  isWide: boolean;
  /** In the app on an iPad. */
  iosTabletView: boolean;
  /** The phone's footer is out of the way of a keyboard. */
  isFooterAway: boolean;
  /** A notice is to be read first: Check It takes no answer. */
  isAnswerHeld: boolean;
  /** Cleared before the player itself leaves the page, so that nobody is asked whether to stay. */
  isBrowserRefresh: boolean;
}

export const firstControls: ControlsState = {
  mobileView: false,
  isWide: false,
  iosTabletView: false,
  isFooterAway: false,
  isAnswerHeld: false,
  isBrowserRefresh: true,
};
