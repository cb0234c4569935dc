// For pages of the web site that ask for a member's settings, or change them, by themselves.
import { accountService } from "../../../../../../../src/site/member/account";

globalThis.define?.(["common/utils/utils"], accountService);
