/*
 * Starts the service and prints a list for the terminal: addresses to open, sample practices and
 * questions, and the logins and passwords to sign in with. The start is awaited first because the
 * printed links are built on the addresses that it returns. Afterwards the process stays up until
 * a signal comes, which closes the service and then ends the process.
 */
import { samplePractices } from "./practices/samples.ts";
import { sampleMembers } from "./samples/members.ts";
import { sampleQuestions } from "./samples/questions.ts";
import { sampleChallenges } from "./samples/summer.ts";
import { startLocalService } from "./server.ts";

/**
 * An unset or empty PORT gives 8080.
 */
const { address, phone, close } = await startLocalService({
  port: Number(process.env.PORT || 8080),
  allBranches: true,
});

/**
 * Members without a password are left out, since `withPassword` in members/store.ts never matches
 * them.
 */
const people = sampleMembers
  .filter(({ password }) => password)
  .map(({ login, password, role }) => {
    // A login without a challenge entry, or whose entry lacks `what`, shows the member's role
    // instead.
    const { what = role } = sampleChallenges[login] ?? {};
    return `    ${login.padEnd(8)}${password.padEnd(14)}${what}`;
  });

const practices = samplePractices.map(
  ({ route, what }) => `    ${what.padEnd(38)}${address}/assessment/ui/?test/view/${route}`,
);

const questions = sampleQuestions.map(
  ({ name, record }) => `    ${name.padEnd(38)}${address}/assessment/ui/?test/view/question/${record._id}`,
);

console.log(`
  The phone app           ${address}/
  The app, as on a phone  ${phone.address}/
  Framed by the web site  ${address}/exercise/
  Browse by subject       ${address}/assessment/ui/browse/practice/
  Beside a concept's text ${address}/algebra/Slope-of-a-Line
  Cover sheets of a class ${address}/my/groups/
  A question under debate ${address}/my/groups/discussion/
  The site's dashboard    ${address}/my/dashboard/
  The site's components   ${address}/components/
  Launched from a school  ${address}/school/
  A teacher's new quiz    ${address}/create/exercise/test/
  A new question          ${address}/assessment/ui/views/question.builder.html?create/MAT.ALG.130
  A question in a lesson  ${address}/my/lessons/editor/?object=ilo7&qType=short-answer
  A teacher's own quizzes ${address}/my/tests/
  A quiz's embed code     ${address}/assessment/ui/?test/embed/quiz/Lines-and-Slopes/user:ben
  The summer challenge    ${address}/summer/
  Its coaches             ${address}/summer/coach/

  Practise inside the web site
${practices.join("\n")}

  Questions that a teacher has written (to change one: /assessment/ui/views/question.builder.html?edit/<its id>)
${questions.join("\n")}

  Sign in with
${people.join("\n")}

  Ctrl-C ends it.
`);

// Ctrl-C reaches this twice: from the terminal, and from npm.
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) {
  // With `once`, a second signal during a pending `close` would meet the default action and end
  // the process before the service has closed.
  process.on(signal, async () => {
    await close();
    process.exit(0);
  });
}
