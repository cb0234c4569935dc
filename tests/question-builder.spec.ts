/*
 * Writes questions in the question builder as a teacher and follows them to the service and to a
 * learner's screen. The usual path is begin, typing into the stem, and then publish for the
 * preview, or showToLearner to open the stored question as somebody else. Saving runs by itself
 * while the author works, so several tests wait for the line Question saved before they look into
 * app.service, or count requests with savesOf, which has to be called before the first one leaves.
 * Others hold requests back to see what happens while something is still loading.
 */
import type { FrameLocator, Locator, Page } from "@playwright/test";
import { sampleQuestions } from "../local-service/samples/questions.ts";
import type { RunningService } from "../local-service/server.ts";
import { seriousProblems } from "./accessibility.ts";
import { expect, test } from "./app.ts";
import { pressIn } from "./keys.ts";
import { question, signIn, wipe } from "./learner.ts";
import { holdRequests } from "./network.ts";

test.use({ viewport: { width: 1280, height: 800 } });
// Each test starts as ben; those that need a learner or an administrator sign in again on the same
// page.
test.beforeEach(({ page }) => signIn(page, "ben"));

const address = "/assessment/ui/views/question.builder.html";
const savings = /\/assessment\/api\/(create|update)\/question/;

const stem = (page: Page) => page.getByRole("textbox", { name: "Question", exact: true });
const said = (page: Page) => page.locator("#lastEditLabel");
/**
 * Without exact, a name matches as a part of longer ones, and Preview would find Preview Question
 * as well.
 */
const button = (place: Page | Locator, name: string) => place.getByRole("button", { name, exact: true });

/**
 * The text field can be typed into before the editor has loaded, so focus alone doesn't tell that
 * the editor is there. Its class does, and tests that need the toolbar or a selection can go on
 * from here.
 */
async function begin(page: Page, more = ""): Promise<void> {
  await page.goto(`${address}?create/MAT.ALG.130${more}`);
  await expect(stem(page)).toBeFocused();
  await expect(stem(page)).toHaveClass(/ProseMirror/);
}

/** Selects words, as a double click or a long press does. */
async function select(page: Page, words: string): Promise<void> {
  // Searches text node by text node, so words that are split by formatting aren't found, and if
  // several nodes hold them the last one wins. In The cat sat on the mat, the word cat with the
  // space behind it starts at 4, and the selection runs from 4 to 8.
  await stem(page).evaluate((text, words) => {
    const pieces = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
    while (pieces.nextNode()) {
      const piece = pieces.currentNode as Text;
      const start = piece.data.indexOf(words);
      if (start >= 0) getSelection()!.setBaseAndExtent(piece, start, piece, start + words.length);
    }
  }, words);
  // The button loses its grey once the editor has taken notice of the selection. A click before
  // that could come to nothing.
  await expect(page.locator("#addAnswer")).not.toHaveClass(/dusty-grey/);
}

async function publish(page: Page): Promise<FrameLocator> {
  await page.getByRole("button", { name: "Submit", exact: true }).click();
  await page.getByRole("button", { name: "Preview Question" }).click();
  await page.getByRole("dialog").getByRole("button", { name: "Desktop" }).click();
  return page.frameLocator("#previewContainer");
}

/** Publishes the question, and opens it for a learner in the app. Gives what the service has stored. */
async function showToLearner(page: Page, { service }: RunningService) {
  await button(page, "Submit").click();
  await expect(page.getByRole("dialog", { name: "Your question has been saved." })).toBeVisible();
  // The id is kept in the page's history entry and has to be read before the next page replaces
  // it.
  const id: string = await page.evaluate(() => history.state.questionId);
  await signIn(page, "ada");
  await page.goto(`/ui/index.html?test/view/question/${id}`);
  return service.authored.find(id)!;
}

/** The requests that bring something to the service, as they leave. */
function savesOf(page: Page): string[] {
  const saves: string[] = [];
  // Noted as they leave, so a save that fails or is never answered is in the list too. Paths look
  // like /assessment/api/create/question; split at the slashes, the piece at index 3 tells create
  // from update.
  page.on("request", (request) => savings.test(request.url()) && saves.push(new URL(request.url()).pathname));
  return saves;
}

test("a teacher writes a question, publishes it, and sees what a learner sees", async ({ page }) => {
  await begin(page);
  await page.getByRole("button", { name: "COMPLETE" }).click();
  const meter = page.locator(".completion-panel");
  await expect(meter.getByRole("definition")).toHaveText(["0%", "0%", "20%"]);
  await page.keyboard.type("What is 2 + 2?");
  await expect(meter.getByRole("definition")).toHaveText(["50%", "0%", "20%"]);
  await page.getByRole("textbox", { name: "Option a" }).fill("4");
  await page.getByRole("textbox", { name: "Option b" }).fill("5");
  // Two options are too few, so the question is refused; the author is told why and put back into
  // the first option.
  await page.getByRole("button", { name: "Submit" }).click();
  await expect(page.getByRole("alert")).toHaveText("At least three distractor are needed.");
  await expect(page.getByRole("textbox", { name: "Option a" })).toBeFocused();

  await page.getByRole("textbox", { name: "Option c" }).fill("6");
  await expect(meter.getByRole("definition")).toHaveText(["100%", "0%", "20%"]);
  // The whole equals the mean of the three parts: (100 + 0 + 20) / 3 = 40.
  await expect(meter).toContainText("40%Complete");
  await page.getByRole("switch", { name: "Randomize" }).uncheck();
  expect(await seriousProblems(page)).toEqual([]);
  await page.getByRole("button", { name: "Submit" }).click();
  const thanks = page.getByRole("dialog", { name: "Your question has been saved." });
  await thanks.getByRole("button", { name: "Preview Question" }).click();
  await thanks.getByRole("button", { name: "iPhone (portrait)" }).click();
  const player = page.frameLocator("#previewContainer");
  // Learners get the options in a new order each time.
  await expect(player.locator(".response-row")).toHaveCount(3);
  for (const text of ["4", "5", "6"]) await expect(player.getByText(text, { exact: true })).toBeVisible();

  await page.getByRole("button", { name: "Close" }).click();
  // What is missing now is said above the options, and mustn't push one of them away from under the press.
  await page.getByRole("textbox", { name: "Option c" }).fill("");
  await page.getByRole("radio", { name: "Option b is correct" }).check();
  await page.getByRole("textbox", { name: "Option c" }).fill("6");
  await pressIn(stem(page), "End");
  await page.keyboard.type(" Think!");
  await page.getByRole("button", { name: "Preview", exact: true }).click();
  await page.getByRole("button", { name: "Desktop" }).click();
  await expect(player.getByText("What is 2 + 2? Think!")).toBeVisible();
});

test("a teacher defines variables and removes one, and the learner gets a value from the other's range", async ({
  app,
  page,
}) => {
  await begin(page, "&qType=true-false");
  await page.keyboard.type("Is this number even: ");
  await page.getByRole("button", { name: "VARIABLES" }).click();
  const dialog = page.getByRole("dialog", { name: "New variable" });
  // Goes through the dialog for one variable and then puts it into the text. The choices come
  // first, from the outer one to the inner: Chosen from a Set, then Range, and after them the
  // fields that describe the range.
  const define = async (name: string, choices: string[], fields: Record<string, string>) => {
    await page.getByTitle("Add new variable").click();
    await dialog.getByLabel("Name:").fill(name);
    for (const name of choices) await dialog.getByRole("radio", { name, exact: true }).check();
    for (const [label, text] of Object.entries(fields)) await dialog.getByLabel(label).fill(text);
    await button(dialog, "+ Add").click();
    await page.getByTitle(`Put ${name} into the text`).click();
    await expect(stem(page)).toContainText(name);
  };
  await define("size", ["Chosen from a Set", "Range"], {
    "Starting from": "20",
    "To (inclusive)": "26",
    "With interval": "2",
  });
  await define("spare", ["Constant"], { "Constant value": "7" });
  // spare stands in the text as well, and removing it has to take it out there too: the learner's
  // text below must end right after the value of size.
  await button(page, "Remove spare").click();
  await button(page, "OK").click();

  const { questionVariables } = await showToLearner(page, app);
  expect(questionVariables).toMatchObject([{ name: "size", rules: "random(range(20,26,2),[])" }]);
  // The range goes from 20 to 26 in steps of 2, both ends included, so 20, 22, 24 and 26 are the
  // values that may appear.
  await expect(question(page)).toHaveText(/^\s*Is this number even:\s2[0246]\s*$/);
});

test("what an author puts in with the editor's dialogs is there for the learner", async ({ app, page }) => {
  const film = "https://films.example/ramp";
  await page.route(film, (route) => route.fulfill({ contentType: "text/html", body: "A ball rolls." }));
  // Only administrators see a text's source.
  await signIn(page, "cleo");
  await begin(page, "&qType=true-false");
  await button(page, "More").click();
  const dialog = page.getByRole("dialog");
  // Runs one tool's dialog from its button to Done. The last line matters for the next call: the
  // focus has to be back in the text, because a tool puts its result where the author is.
  const putIn = async (tool: string, fields: Record<string, string>, file?: string) => {
    await button(page, tool).click();
    if (file) await dialog.getByLabel("Choose a picture").setInputFiles(file);
    for (const [label, text] of Object.entries(fields)) await dialog.getByLabel(label).fill(text);
    await button(dialog, "Done").click();
    await expect(stem(page)).toBeFocused();
  };
  await putIn("Source code", { HTML: "<p>Is it <em>steep</em>?</p>" });
  await putIn("Formula", { TeX: "\\frac{3}{4}" });
  await putIn("Link", { Address: "ramps.example/slope", "Words to tap": "About ramps" });
  await putIn("Picture", { "What it shows": "A ramp" }, "static/img/app_icon.png");
  await putIn("Film or simulation", { "Address for embedding": film });
  // A new table takes the cursor into its first cell, so the typed word lands there, and Table
  // properties then knows which table is meant.
  await button(page, "Table").click();
  await page.keyboard.type("Height");
  await putIn("Table properties", { "What it shows": "Its measures" });

  await showToLearner(page, app);
  const shown = question(page);
  await expect(shown.locator("em")).toHaveText("steep");
  // 34 is the 3 above the 4, read as text one after the other; a formula left as TeX would have no
  // mfrac at all.
  await expect(shown.locator("math mfrac")).toHaveText("34");
  const link = shown.getByRole("link", { name: "About ramps" });
  await expect(link).toHaveAttribute("href", "https://ramps.example/slope");
  // A picture that couldn't be loaded has a natural width of 0, so this proves that the file
  // arrived, not just that an img element stands there.
  await expect(shown.getByRole("img", { name: "A ramp" })).toHaveJSProperty("naturalWidth", 1024);
  await expect(shown.frameLocator("iframe").getByText("A ball rolls.")).toBeVisible();
  await expect(shown.getByRole("table")).toHaveAttribute("summary", "Its measures");
  await expect(shown.getByRole("cell").first()).toHaveText("Height");
});

test("an option holds what the question holds, and its link opens without answering", async ({
  app,
  context,
  page,
}) => {
  await begin(page);
  await page.keyboard.type("Which graph?");
  const option = (letter: string) => page.getByRole("textbox", { name: `Option ${letter}`, exact: true });
  const dialog = page.getByRole("dialog");
  // The tools work on the field that was clicked last, here an option and not the question.
  await option("a").click();
  await button(page, "Picture").click();
  await dialog.getByLabel("Choose a picture").setInputFiles("static/img/app_icon.png");
  await dialog.getByLabel("What it shows").fill("A line");
  await button(dialog, "Done").click();
  await option("b").click();
  await button(page, "Table").click();
  await page.keyboard.type("Slope");
  await option("c").click();
  await button(page, "Link").click();
  await dialog.getByLabel("Address").fill(`${app.address}/terms`);
  await dialog.getByLabel("Words to tap").fill("See there");
  await button(dialog, "Done").click();
  await button(page, "Submit").click();
  await button(page, "Done").click();

  // One more letter in a published option takes nothing away.
  const id: string = await page.evaluate(() => history.state.questionId);
  await page.goto(`${address}?edit/${id}`);
  // The click goes into the cell, and End then moves to the end of its line. The typed letter
  // makes Slope into Slopes, and the table round it has to survive the save.
  await option("b").locator("td").first().click();
  await pressIn(option("b"), "End");
  await page.keyboard.type("s");
  await button(page, "Update").click();
  await expect(page.getByRole("dialog", { name: "Your question has been updated." })).toBeVisible();

  await signIn(page, "ada");
  await page.goto(`/ui/index.html?test/view/question/${id}`);
  const rows = page.locator(".response-row");
  await expect(rows.getByRole("img", { name: "A line" })).toBeVisible();
  await expect(rows.locator("td").first()).toHaveText("Slopes");
  // Asked for before the click, so that the new tab can't open unnoticed.
  const beside = context.waitForEvent("page");
  await rows.getByText("See there").click();
  await expect(await beside).toHaveURL(`${app.address}/terms`);
  await expect(page.locator(".response-row.active, .feedback-row")).toHaveCount(0);
});

test("a hint's dialog is moved by its heading to read the question, and never out of sight", async ({
  page,
}) => {
  await begin(page);
  await page.keyboard.type("Why?");
  await page.locator("#showHintModal").click();
  const dialog = page.getByRole("dialog", { name: "New hint" });
  // Grips the dialog 60 pixels in and 30 down from the corner of its heading, wherever that is by
  // then. The four steps give the page moves on the way, as a hand would, instead of one jump.
  const drag = async (x: number, y: number) => {
    const { x: left, y: top } = (await dialog.getByRole("heading").boundingBox())!;
    await page.mouse.move(left + 60, top + 30);
    await page.mouse.down();
    await page.mouse.move(left + 60 + x, top + 30 + y, { steps: 4 });
    await page.mouse.up();
  };
  // Measured during its opening animation, the dialog would still be on its way, and the
  // comparison with the box after the drag would be wrong.
  await dialog.evaluate((opening) => Promise.all(opening.getAnimations().map(({ finished }) => finished)));
  const before = (await dialog.boundingBox())!;
  await drag(100, 150);
  expect(await dialog.boundingBox()).toEqual({ ...before, x: before.x + 100, y: before.y + 150 });
  // Its author goes on writing.
  await page.keyboard.type("Think.");
  await expect(dialog.getByRole("textbox")).toHaveText("Think.");
  await drag(2000, 2000);
  // This needs the heading to be still within reach after the drag far to the right and down.
  // Pulled back by more than the window's size, the dialog has to stop at the corner, 0 and 0.
  await drag(-2000, -2000);
  expect(await dialog.boundingBox()).toMatchObject({ x: 0, y: 0 });
});

test("what is typed before the editor has loaded stays, and its author goes on where they are", async ({
  page,
}) => {
  const release = await holdRequests(page, /\/assets\/editing-/);
  await page.goto(`${address}?create/MAT.ALG.130`);
  await expect(stem(page)).toBeFocused();
  await page.keyboard.type("Is 1 < 2?");
  await page.getByRole("textbox", { name: "Option a" }).click();
  await page.keyboard.type("Yes, ");
  release();
  await expect(page.getByRole("toolbar", { name: "Formatting" })).toBeVisible();
  // Nothing is clicked between the two halves: the editor has to take over the field with its
  // text, its focus and its cursor, or the words would land elsewhere.
  await page.keyboard.type("it is");
  await expect(page.getByRole("textbox", { name: "Option a" })).toHaveText("Yes, it is");
  await expect(stem(page)).toHaveText("Is 1 < 2?");
  await expect(said(page)).toHaveText("Question saved");
  await page.reload();
  await expect(stem(page)).toHaveText("Is 1 < 2?");
});

test("a question begun here is there again when the page is loaded anew, and only once on the service", async ({
  page,
}) => {
  const saves = savesOf(page);
  const release = await holdRequests(page, "**/assessment/api/create/question");
  await begin(page);
  await page.keyboard.type("Why?");
  const asked = page.waitForEvent("dialog");
  // The reload is put off to a later task, so evaluate returns first and isn't caught in the
  // dialog that the reload opens. The dialog appears because the creation is still held back and
  // the text isn't stored yet.
  await page.evaluate(() => setTimeout(() => location.reload()));
  expect((await asked).type()).toBe("beforeunload");
  await (await asked).dismiss();
  release();

  // The question is saved while its author can go on writing.
  await expect(said(page)).toHaveText("Question saved");
  await expect(stem(page)).toBeFocused();
  await page.reload();
  await expect(stem(page)).toHaveText("Why?");
  // A stored text can only be read until the editor has loaded.
  await expect(stem(page)).toHaveClass(/ProseMirror/);
  await pressIn(stem(page), "End");
  await page.keyboard.type(" Because.");
  await stem(page).blur();
  await expect(said(page)).toHaveText("Question saved");
  expect(saves.filter((path) => path.split("/")[3] === "create")).toHaveLength(1);
});

test("a tab that is closed while its author types the first words of a question loses none", async ({
  app,
  page,
}) => {
  await begin(page);
  const created = page.waitForResponse("**/assessment/api/create/question");
  await page.keyboard.type("W");
  await created;
  await expect(page).toHaveURL(/\?edit\//);
  const id: string = await page.evaluate(() => history.state.questionId);
  // These letters come after the question was created, and nothing waits for Question saved before
  // the tab closes, so it is up to the page to send them in time.
  await page.keyboard.type("hy?");
  await page.close();
  // The service runs beside the test and not in the page, so it can still be asked after the tab
  // is gone.
  await expect.poll(() => app.service.authored.find(id)?.questionData?.stem?.displayText).toBe("<p>Why?</p>");
});

test("what another page adds before the question has opened is there with it, and stored once", async ({
  app,
  page,
}) => {
  const saves = savesOf(page);
  const release = await holdRequests(page, "**/get/info/my**");
  await page.goto(`${address}?create/MAT.ALG.130`);
  // The controllers exist before the question does, since the held request keeps it from opening.
  // In that gap another page may already call them.
  await page.waitForFunction(() => "qb" in ((window as any).ae?.controllers ?? {}));
  await page.evaluate(() => {
    const { qb } = (window as any).ae.controllers;
    qb.addHint("hint_1", "<p>Early.</p>");
    qb.createVariable({ name: "x", type: "number", ruleType: "const", rules: "3" });
  });
  release();
  await expect(page.getByText("Early.")).toBeVisible();
  await expect(said(page)).toHaveText("Question saved");
  const id: string = await page.evaluate(() => history.state.questionId);
  expect(app.service.authored.find(id)).toMatchObject({
    hints: ["<p>Early.</p>"],
    questionVariables: [{ name: "x" }],
  });
  expect(saves.filter((path) => path.includes("/create/"))).toHaveLength(1);
});

test("what is written while the concept is still looked up is saved", async ({ page }) => {
  const release = await holdRequests(page, "**/taxonomy/get/info/concept/**");
  await begin(page);
  await page.keyboard.type("Early.");
  await stem(page).blur();
  await expect(said(page)).toHaveText("Question saved");
  release();
  await expect(page.getByRole("heading", { name: "Linear Equations Create" })).toBeVisible();
});

test("a save that fails says so, and the next one brings everything", async ({ app, page }) => {
  await begin(page);
  await page.keyboard.type("One");
  await stem(page).blur();
  await expect(said(page)).toHaveText("Question saved");
  const questionId: string = await page.evaluate(() => history.state.questionId);
  // Just the next update of this one question is refused; the one after it goes through.
  app.service.answerNext(`/assessment/api/update/question/${questionId}`, {
    status: 11000,
    response: { message: "Texts of <b>One</b> &amp; others are closed." },
  });
  await pressIn(stem(page), "End");
  await page.keyboard.type(" and two");
  await stem(page).blur();
  // The service's message holds HTML. Its tags must go and its entity become a plain ampersand,
  // rather than both being shown as written.
  await expect(said(page)).toHaveText(/^\s*Texts of One & others are closed\.\s*Try again\s*$/);
  await page.getByText("Hard").click();
  await expect(said(page)).toHaveText("Question saved");
  // The refused text comes along with the new level, so the failed save hasn't marked it as
  // stored.
  expect(app.service.authored.find(questionId)).toMatchObject({
    questionData: { stem: { displayText: "<p>One and two</p>" } },
    tags: { level: "hard" },
  });
});

test("a question that is only looked at isn't saved, whatever its type", async ({ page }) => {
  const saves = savesOf(page);
  for (const { record } of sampleQuestions) {
    await page.goto(`${address}?edit/${record._id}`);
    // Focus and blur may make an editor tidy up a text, and a tidied text must not count as a
    // change.
    await stem(page).focus();
    await page.getByRole("textbox", { name: "Solution" }).focus();
    await page.getByRole("textbox", { name: "Solution" }).blur();
  }
  // Leaving gives a page that saves at the end its chance to do so, before the list is looked at.
  await page.goto("about:blank");
  expect(saves).toEqual([]);
});

test("the concepts in the address of a stored question show in place of its own, and go with the next change", async ({
  app,
  page,
}) => {
  const { _id, encodedIDs, conceptNodes } = sampleQuestions[0]!.record;
  const own = conceptNodes![0]!.name!;
  const saves = savesOf(page);
  const details = page.locator(".details");
  await page.goto(`${address}?edit/${_id}&collectionHandle=algebra&absoluteHandle=slope-of-a-line`);
  await expect(details).toContainText(own);
  // Ids in the path take the place of the stored concepts on the screen, while the handles of the
  // first address don't. Up to the next change the service keeps what it had.
  await page.goto(`${address}?edit/${_id}/MAT.ALG.210,MAT.ALG.220&conceptId=MAT.ALG.220`);
  await expect(page.getByRole("heading", { name: "Slope-Intercept Form" })).toBeVisible();
  await expect(details).toContainText("Slope of a Line");
  await expect(details).not.toContainText(own);
  expect(saves).toEqual([]);
  expect(app.service.authored.find(_id)!.encodedIDs).toEqual(encodedIDs);
  await page.getByText("Hard").click();
  await expect(said(page)).toHaveText("Question saved");
  expect(app.service.authored.find(_id)!.encodedIDs).toEqual(["MAT.ALG.210", "MAT.ALG.220"]);
  await button(page, "Remove Slope of a Line (Algebra)").click();
  await expect(said(page)).toHaveText("Question saved");
  // Question saved may still be standing there from the save before, so the stored ids are polled.
  await expect.poll(() => app.service.authored.find(_id)!.encodedIDs).toEqual(["MAT.ALG.220"]);
  await page.reload();
  await expect(details).toContainText("Slope-Intercept Form");
  await expect(details).not.toContainText("Slope of a Line");

  // A change may come before the service has named them.
  const release = await holdRequests(page, "**/taxonomy/get/info/concept/**");
  await page.goto(`${address}?edit/${_id}/MAT.ALG.210`);
  // With the lookup held, the page knows the id from the address but no name for it; the save has
  // to carry the id all the same.
  await page.getByText("Easy").click();
  await expect(said(page)).toHaveText("Question saved");
  release();
  await expect.poll(() => app.service.authored.find(_id)!.encodedIDs).toEqual(["MAT.ALG.210"]);
});

test("another type asks before answers are lost, also without network", async ({ context, page }) => {
  await begin(page);
  await context.setOffline(true);
  await page.getByRole("textbox", { name: "Option a" }).fill("Yes");
  await page.getByRole("textbox", { name: "Option b" }).fill("No");
  const type = page.getByLabel("Question Type");
  await type.selectOption("True/False");
  const asking = page.getByRole("dialog", { name: "Are you sure you want to change question type?" });
  await asking.getByRole("button", { name: "Cancel" }).click();
  await expect(type).toHaveValue("multiple-choice");
  await expect(page.getByRole("textbox", { name: "Option b" })).toHaveText("No");

  await type.selectOption("True/False");
  await asking.getByRole("button", { name: "OK" }).click();
  await expect(page.getByRole("textbox", { name: "Option b" })).toHaveText("FALSE");
});

test("words of the text become blanks, and undoing or pasting brings one back with its alternates", async ({
  page,
}) => {
  await begin(page, "&qType=fill-in-the-blanks");
  await page.keyboard.type("The cat sat on the mat");
  for (const words of ["cat ", "mat"]) {
    await select(page, words);
    await page.locator("#addAnswer").click();
  }
  await page.getByRole("button", { name: "Add alternate answer" }).last().click();
  await page.keyboard.type("rug");
  await expect(button(page, "Formula")).toBeDisabled();
  // The second blank stands at the very end, so Backspace removes it together with its answer
  // field. Undo has to bring back both, and the alternate rug, which is tried at the end.
  await pressIn(stem(page), "ControlOrMeta+End");
  await page.keyboard.press("Backspace");
  await expect(page.getByRole("textbox", { name: "Answer 2", exact: true })).toBeHidden();
  await page.keyboard.press("ControlOrMeta+z");
  await expect(page.getByRole("textbox", { name: "Answer 2", exact: true })).toHaveText("mat");

  // Selects everything, cuts it and pastes it again, so both blanks travel through the clipboard
  // with their answers.
  for (const key of ["a", "x", "v"]) await page.keyboard.press(`ControlOrMeta+${key}`);

  // An answer that is emptied for a sign waits for it while the signs are shown.
  const answer = page.getByRole("textbox", { name: "Answer 1", exact: true });
  await pressIn(answer, "ControlOrMeta+a");
  await page.keyboard.press("Delete");
  await button(page, "More").click();
  await button(page, "Special characters").click();
  await button(page, "π").click();
  await expect(answer).toHaveText("π");

  const player = await publish(page);
  const blanks = player.locator("[data-short-answer]");
  await expect(blanks).toHaveCount(2);
  await expect(player.locator("[data-stem]")).toHaveText(/^\s*The\s+sat on the\s*$/);
  await blanks.nth(0).fill("π");
  await blanks.nth(1).fill("rug");
  // π was put in by a button and rug is an alternate, so two right answers show that both are
  // still there.
  await player.getByRole("button", { name: "Submit Answer" }).click();
  await expect(player.getByText("Right:")).toHaveCount(2);
});

test("a link in an answer doesn't lead its author away", async ({ app, page }) => {
  const sample = sampleQuestions.find(({ record }) => record.questionType!.name === "drag-and-drop")!.record;
  const [first, ...others] = sample.questionData!.responseObjects!;
  const linked = { ...first!, displayText: '<a href="/terms">linked</a>' };
  app.service.authored.keep({
    ...sample,
    questionData: { ...sample.questionData!, responseObjects: [linked, ...others] },
  });
  await page.goto(`${address}?edit/${sample._id}`);
  // The link shows twice, in the text and among the items to drag. Had either click followed it,
  // the page would be gone and the level below could not be chosen.
  for (const place of ["#questionStem.ProseMirror", ".drag-items"]) {
    const link = (await page.locator(place).getByText("linked").boundingBox())!;
    await page.mouse.click(link.x + 5, link.y + link.height / 2);
  }
  await page.getByText("Hard").click();
  await expect(said(page)).toHaveText("Question saved");
});

test("the text stays where it is while its author presses into a table", async ({ page }) => {
  const sample = sampleQuestions.find(({ record }) =>
    record.questionData!.stem!.displayText!.includes("<table"),
  )!;
  await page.goto(`${address}?edit/${sample.record._id}`);
  const cell = stem(page).locator("td").last();
  await stem(page).getByText("A long story").click();
  await expect(page.getByRole("button", { name: "Bulleted list" })).toBeEnabled();
  // The names are those of the button pressed at the end of each round. The first round runs with
  // the short toolbar, the second with the long one, and Less folds it again. In both, the tools
  // for tables mustn't push the text down.
  for (const more of ["More", "Less"]) {
    const before = await cell.boundingBox();
    await cell.click();
    await expect(page.getByRole("button", { name: "Remove table" })).toBeEnabled();
    expect(await cell.boundingBox()).toEqual(before);
    await page.getByRole("button", { name: more, exact: true }).click();
    await stem(page).getByText("A long story").click();
  }
});

test("a published discussion with one opinion can be changed", async ({ app, page }) => {
  const sample = sampleQuestions.find(({ record }) => record.questionType!.name === "discussion")!.record;
  // One opinion is left of the sample's. Being published already, the question must still save,
  // and stay published, as draft: false below tells.
  const questionData = {
    ...sample.questionData!,
    responseObjects: sample.questionData!.responseObjects!.slice(0, 1),
  };
  app.service.authored.keep({ ...sample, questionData });
  await page.goto(`${address}?edit/${sample._id}`);
  await page.getByText("Hard").click();
  await expect(said(page)).toHaveText("Question saved");
  expect(app.service.authored.find(sample._id)).toMatchObject({ draft: false, tags: { level: "hard" } });
});

test.describe("on a phone", () => {
  test.use({ viewport: { width: 390, height: 844 } });

  test("suggestions show above the bar, whatever its height and the motion", async ({ app, page }) => {
    for (const reducedMotion of ["no-preference", "reduce"] as const) {
      await page.emulateMedia({ reducedMotion });
      await begin(page);
      await page.getByRole("button", { name: "Submit" }).click();
      await expect(page.getByRole("alert")).toContainText("required");
      await page.getByRole("combobox", { name: "Standards" }).click();
      await page.keyboard.type("m");
      const list = page.locator(".details").getByRole("listbox");
      await expect(list).toBeVisible();
      const bar = (await page.locator("footer.bar").boundingBox())!;
      const { y, height } = (await list.boundingBox())!;
      // Both boxes are measured from the top of the window, so the list's lower edge has to lie
      // above the bar's upper one. The extra pixel allows for rounding.
      expect(y + height).toBeLessThanOrEqual(bar.y + 1);
    }
    // The device keeps what was found for the same letters.
    expect(app.service.receivedAt("/vbd/browse/standards")).toHaveLength(1);
  });
});

test.describe("by finger", () => {
  test.use({ viewport: { width: 820, height: 1180 }, hasTouch: true });

  test("words are sorted into boxes, and learners sort them again", async ({ page }) => {
    await begin(page);
    await page.getByLabel("Question Type").selectOption("Drag and Drop");
    await stem(page).tap();
    await page.keyboard.type("Sort: cat, carrot");
    for (const words of ["cat", "carrot"]) {
      // The editor hears of a selection a moment later, on a busy machine only after the tap.
      await expect(async () => {
        await select(page, words);
        await page.locator("#addAnswer").tap();
        await expect(page.locator(".drag-items .words", { hasText: words })).toBeVisible({ timeout: 2000 });
      }).toPass();
    }
    await page.getByRole("button", { name: "Category 1" }).tap();
    await page.keyboard.type("Animals");
    await page.getByRole("button", { name: "Add category" }).tap();
    await page.keyboard.type("Plants");
    await page.locator(":focus").blur();
    for (const [words, box] of [
      ["cat", "Animals"],
      ["carrot", "Plants"],
    ] as const) {
      const target = page.getByRole("region", { name: box });
      // Both ends of the wipe are measured anew for each word, because a word that has landed in
      // its box may have shifted what is left.
      await wipe(
        page,
        await middleOf(page.locator(".drag-items .words", { hasText: words })),
        await middleOf(target),
      );
      await expect(target).toContainText(words);
    }
    const player = await publish(page);
    await expect(player.getByRole("group", { name: "Plants", exact: true })).toBeVisible();
  });
});

/**
 * Gives a point in the window, as wipe works with coordinates rather than elements. A box of 100
 * by 40 at 20, 300 gives 70, 320. A part that isn't shown has no box, and taking it apart throws.
 */
async function middleOf(part: Locator): Promise<[number, number]> {
  const { x, y, width, height } = (await part.boundingBox())!;
  return [x + width / 2, y + height / 2];
}
