/** What the app may tell on the member's phones. */
export interface Notices {
  areOn: boolean;
  isOpen: boolean;
  isFailed: boolean;
}

export const noNotices: Notices = { areOn: true, isOpen: false, isFailed: false };
