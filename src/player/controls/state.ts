export interface ControlsState {
  /** The phone's layout: always in the app, elsewhere on windows of at most 600 pixels. */
  mobileView: boolean;
  /** The window is at least 768 pixels wide. Kept here, since asking the window may cost a layout of the page. */
  isWide: boolean;
  /** In the app on an iPad. */
  iosTabletView: boolean;
  /** The phone's footer is out of the way of a keyboard. */
  isFooterAway: boolean;
  /** A notice has to be read first, so Check It does nothing. */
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
