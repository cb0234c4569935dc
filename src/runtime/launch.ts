/** The address of a page tells who has launched it: a learning platform such as "lti-app", or a partner's app. */
interface Launched {
  context: string;
}

/** It has ways of its own to what comes next. */
export const isLaunched = ({ context }: Launched): boolean =>
  /^(edm|lti|partnerApp|googleClassroom)/.test(context);

/** Learning platforms show scores, and resources over the practice. */
export const isFromPlatform = ({ context }: Launched): boolean => /^(edm|lti)/.test(context);

/** A class has opened it, with its teacher or a student. */
export const isFromClass = ({ context }: Launched): boolean =>
  /^(edm|partnerApp|googleClassroom)/.test(context);
