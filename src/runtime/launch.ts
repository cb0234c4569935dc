/** The address of a page tells who has launched it: a learning platform such as "lti-app", or a partner's app. */
interface Launched {
  context: string;
}

/** Whoever launched the page has ways of their own to what comes next, so that ours are left out. */
export const isLaunched = ({ context }: Launched): boolean =>
  /^(edm|lti|partnerApp|googleClassroom)/.test(context);

/** On a learning platform the pages show scores, and open resources over the practice. */
export const isFromPlatform = ({ context }: Launched): boolean => /^(edm|lti)/.test(context);

/** Opened from a class, by its teacher or a student. */
export const isFromClass = ({ context }: Launched): boolean =>
  /^(edm|partnerApp|googleClassroom)/.test(context);
