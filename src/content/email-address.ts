const WORD = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+";
const QUOTED = '"(?:[^\\s"\\\\\\u0080-\\uffff]|\\\\[\\0-\\x7f])+"';
const LABEL = "[a-z0-9](?:[a-z0-9-]*[a-z0-9])?";
const ADDRESS = new RegExp(`^(?:${WORD}(?:\\.${WORD})*|${QUOTED})@(?:${LABEL}\\.)+[a-z]{2,6}$`, "i");

/** Whether the service takes it for one: its last part has six letters at most. */
export const isEmailAddress = (text: string): boolean => ADDRESS.test(text.trim());
