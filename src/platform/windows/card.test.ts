import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { openCard } from "./card";

let shown = "";

const goBack = () => {
  shown = "";
};

function opener(name: string): HTMLButtonElement {
  const button = document.createElement("button");
  button.textContent = name;
  button.onclick = () => {
    shown = shown === name ? "" : name;
    if (shown) openCard({ isOpen: () => shown === name, goBack });
  };
  return button;
}

beforeEach(() => {
  shown = "";
  document.body.replaceChildren(opener("skill"), opener("memory"));
});

test("a card opens again after Back, and gives way to another, to its opener and to any tap", async () => {
  const tap = (name: string) => userEvent.click(page.getByRole("button", { name }));
  await tap("skill");
  await userEvent.keyboard("{Escape}");
  expect(shown).toBe("");
  await tap("skill");
  expect(shown).toBe("skill");
  await tap("memory");
  expect(shown).toBe("memory");
  await tap("memory");
  expect(shown).toBe("");
  await tap("memory");
  await userEvent.click(document.body, { position: { x: 300, y: 5 } });
  expect(shown).toBe("");
});

test("a card that was closed in another way opens again", async () => {
  const opener = page.getByRole("button", { name: "skill" });
  await userEvent.click(opener);
  shown = "";
  await userEvent.click(opener);
  expect(shown).toBe("skill");
});
