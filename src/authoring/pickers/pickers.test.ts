import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { answerNext, received } from "../../../tests/setup/service";
import { arrangeDialogs } from "../../components/dialog";
import { draw, html } from "../../platform/markup";
import { store } from "../../platform/store";
import { useResponseCache } from "../../runtime/cache/cache-hooks";
import { firstPickers, type PickedConcept, type PickersState, pickers } from ".";
import { withPlace } from "./concepts";

interface Page {
  pickers: PickersState;
  concepts: PickedConcept[];
  grades: string[];
  standards: string[];
}

const first: Page = {
  pickers: firstPickers,
  concepts: [{ encodedID: "MAT.ALG.130", title: "Linear Equations" }],
  grades: [],
  standards: [],
};
const { state, update, start } = store(first);
const changed = vi.fn((change: Partial<Page>) => update(change));
const pick = pickers({
  state: () => state().pickers,
  change: (part) => update({ pickers: { ...state().pickers, ...part } }),
});
useResponseCache();
const container = document.createElement("div");
document.body.append(container);

const field = (id: string) => container.querySelector<HTMLInputElement>(`#${id}`)!;
const texts = (selector: string) =>
  [...container.querySelectorAll(selector)].map(({ textContent }) =>
    textContent!.replace(/\s+/g, " ").trim(),
  );
const offered = (id: string) => texts(`#${id}-list > li`);
const button = (name: string) =>
  [...container.querySelectorAll("button")].find(({ textContent }) => textContent!.trim() === name)!;

/** A new text for each search, since the device keeps what was found. */
let texted = 0;
const newText = () => `term ${++texted} ${Date.now()}`;
const standard = (id: number, title: string) => ({
  id,
  title,
  description: null,
  subject: "Math",
  grades: ["Grade 8"],
  standardBoard: { longname: "Lakeland" },
});
const browse = "/vbd/browse/standards";

beforeEach(() => {
  (document.activeElement as HTMLElement).blur();
  changed.mockClear();
  start(({ concepts, grades, standards }) => {
    draw(
      html`${pick.concepts({
        id: "concepts",
        label: "Concepts",
        concepts,
        isAdmin: false,
        change: (concepts) => changed({ concepts }),
      })}
      ${pick.grades({ id: "grades", label: "Grades", grades, change: (grades) => changed({ grades }) })}
      ${pick.standards({
        id: "standards",
        label: "Standards",
        standards,
        change: (standards) => changed({ standards }),
      })}`,
      container,
    );
    arrangeDialogs(container);
  }, first);
});

test("grades typed with commas between them are taken when the field is left, all at once", async () => {
  await userEvent.fill(field("grades"), "3, 4, kindergarten");
  field("grades").blur();
  expect(changed.mock.calls).toEqual([[{ grades: ["3", "4"] }]]);
  expect(field("grades").value).toBe("");

  await userEvent.fill(field("grades"), "high");
  await expect.poll(() => offered("grades")).toEqual(["Higher Ed"]);
  await userEvent.keyboard("{ArrowDown}{Enter}");
  expect(state().grades).toEqual(["3", "4", "20"]);
});

test("concepts are looked for among all, or in the author's own library", async () => {
  await userEvent.click(field("concepts"));
  await expect.poll(() => offered("concepts")).toEqual(["Search in my library"]);
  container.querySelector<HTMLElement>("#concepts-list > li")!.click();
  await expect.poll(() => offered("concepts")).toEqual(["Search Zembra concepts"]);

  const own = { encodedID: "UGC.1", name: "Fractions & <b>$&</b>", contains: { title: "My Book" } };
  await answerNext("/vbd/search/my/pseudodomain/*", { response: { result: [own] } });
  await userEvent.fill(field("concepts"), " fractions");
  const title = "Fractions & <b>$&</b> (My Book)";
  await expect.poll(() => offered("concepts")).toEqual([title, "Search Zembra concepts"]);
  container.querySelector<HTMLElement>("#concepts-list > li")!.click();
  expect(state().concepts[1]).toEqual({ encodedID: "UGC.1", title });
  expect(texts(".chips > li")).toEqual(["Linear Equations", title]);

  // The last concept can't be removed.
  container.querySelector<HTMLElement>(".chips button")!.click();
  expect(state().concepts).toHaveLength(1);
  expect(container.querySelector(".chips button")).toBeNull();
});

test("only the reply to the last text suggests standards", async () => {
  const [early, late] = [newText(), newText()];
  await answerNext(browse, { response: { standards: [standard(1, "early")] }, delay: 600 });
  await userEvent.fill(field("standards"), early);
  await expect.poll(async () => (await received(browse)).at(-1)?.query.title).toBe(early);
  await answerNext(browse, { response: { standards: [2, 3, 4].map((id) => standard(id, `late ${id}`)) } });
  await userEvent.fill(field("standards"), late);
  await expect.poll(() => offered("standards")).toEqual(["late 2 Math", "late 3 Math", "Browse"]);
  await new Promise((passed) => setTimeout(passed, 700));
  expect(offered("standards")).toHaveLength(3);
});

test("standards are looked through page by page, and added together", async () => {
  const found = { standards: [standard(11, "A"), standard(12, "B")], total: 51 };
  await answerNext(browse, { response: found });
  await userEvent.fill(field("standards"), newText());
  await expect.poll(() => offered("standards").at(-1)).toBe("Browse");
  const before = (await received(browse)).length;
  container.querySelector<HTMLElement>("#standards-list > li:last-child")!.click();
  await expect.poll(() => texts(".page-numbers [aria-label^='Page ']")).toEqual(["1", "2", "3"]);
  // The dialog begins with what the field had found, without another request.
  expect(await received(browse)).toHaveLength(before);

  button("Add Standards").click();
  expect(texts(".browse-standards [role='alert']")).toEqual(["Please select one standard"]);
  for (const box of container.querySelectorAll<HTMLElement>(".browse-standards [type='checkbox']"))
    box.click();
  await answerNext(browse, { response: { standards: [standard(13, "C")], total: 50 } });
  container.querySelector<HTMLElement>("[aria-label='Page 2']")!.click();
  await expect.poll(() => texts(".page-numbers [aria-label^='Page ']")).toEqual(["1", "2"]);
  container.querySelector<HTMLElement>(".browse-standards [type='checkbox']")!.click();
  button("Add Standards").click();
  expect(changed.mock.calls).toEqual([[{ standards: ["11", "12", "13"] }]]);
  expect(texts(".chips[aria-label='Standards'] > li")).toEqual(["A", "B", "C"]);
  expect(container.querySelector(".reveal-modal.open")).toBeNull();
});

const place = { collectionHandle: "algebra", collectionCreatorID: 7, absoluteHandle: "lines" };
const page = "/question?create/X&collectionHandle=mine&collectionCreatorID=9&absoluteHandle=slopes";
const pagePlace = { collectionHandle: "mine", collectionCreatorID: "9", absoluteHandle: "slopes" };

test.each([
  ["found in a collection", place, { isAdmin: false, isInLibrary: false }, place],
  ["found in none", {}, { isAdmin: false, isInLibrary: false }, { ...pagePlace, collectionCreatorID: 3 }],
  ["an administrator's", place, { isAdmin: true, isInLibrary: false }, pagePlace],
  ["the member's own", {}, { isAdmin: false, isInLibrary: true }, {}],
])("the collection of a concept: %s", (_, found, circumstances, kept) => {
  const concept = { encodedID: "MAT.ALG.130", title: "Lines" };
  expect(withPlace({ ...concept, ...found }, { ...circumstances, address: page })).toEqual({
    ...concept,
    ...kept,
  });
});
