// For pages of the site that know their member.
import { memberModel } from "../../../../../../../src/site/member/member";

globalThis.define?.(["common/utils/utils"], memberModel);
