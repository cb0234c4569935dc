import { remedialConceptsOf } from "../kinds/remarks";
import { pick } from "../metadata/picker";
import { state } from "../store";
import { nameConcepts } from "./concepts";

/** Looks up what the question's concepts and standards are called, which it knows by their ids. */
export function nameChosen(): void {
  const { question, member } = state();
  void nameConcepts();
  void pick.nameStandards(question.standards);
  if (member?.isAdmin) void pick.nameConcepts(remedialConceptsOf(question.answers));
}
