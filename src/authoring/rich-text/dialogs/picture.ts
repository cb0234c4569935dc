import type { Node } from "prosemirror-model";
import { NodeSelection } from "prosemirror-state";
import { field } from "../../../components/field";
import { selectField } from "../../../components/select";
import { storePicture } from "../../../content/pictures";
import { html, nothing } from "../../../platform/markup";
import type { Editor } from "../editor";
import type { Kept } from "../kept";
import { nodes } from "../schema";
import { openForm } from "./form";

/** The classes by which readers know how large a picture is meant to be. */
const SIZES: [name: string, label: string][] = [
  ["x-zembra-img-inline", "In the line"],
  ["x-zembra-img-thumbnail", "Small"],
  ["x-zembra-img-postcard", "Medium"],
  ["x-zembra-img-fullpage", "Full width"],
];
const LARGEST = 4 * 1024 * 1024;

const attribute = (kept: Kept, name: string) => kept.find(([own]) => own === name)?.[1] ?? "";

/** The picture that is selected in the text. */
function selectedPicture(editor: Editor): Node | null {
  const { selection } = editor.view.state;
  return selection instanceof NodeSelection && selection.node.type === nodes.image ? selection.node : null;
}

/** Sets a picture into the text, or changes the selected one. The author may have given the file already. */
export function editPicture(editor: Editor, given?: File): void {
  const old: Kept = selectedPicture(editor)?.attrs.kept ?? [];
  let address = attribute(old, "src");
  let description = attribute(old, "alt");
  let size = SIZES.find(([name]) => attribute(old, "class").split(" ").includes(name))?.[0] ?? SIZES[2]![0];
  let isSending = false;
  let complaint = "";

  async function upload(file: File | undefined, redraw: () => void): Promise<void> {
    if (!file || isSending) return;
    complaint = "";
    if (!/^image\/(png|jpeg|gif|webp)$/.test(file.type)) complaint = "Please choose a picture.";
    else if (file.size > LARGEST) complaint = "This picture is too large. It can have 4 MB.";
    if (complaint) return redraw();
    isSending = true;
    redraw();
    try {
      address = await storePicture(file);
    } catch (error) {
      complaint = (error as Error).message;
    }
    isSending = false;
    redraw();
  }

  function save(): boolean {
    if (isSending) return false;
    if (!address) {
      complaint = "Please choose a picture.";
      return false;
    }
    const classes = attribute(old, "class")
      .split(" ")
      .filter((name) => name && !SIZES.some(([own]) => own === name));
    const chosen: Kept = [
      ["src", address],
      ["alt", description.trim()],
      ["class", [...classes, size].join(" ")],
    ];
    const kept = [
      ...old.map(([name, value]) => [name, attribute(chosen, name) || value]),
      ...chosen.filter(([name]) => !old.some(([own]) => own === name)),
    ];
    const { tr } = editor.view.state;
    editor.view.dispatch(tr.replaceSelectionWith(nodes.image!.create({ kept })).scrollIntoView());
    return true;
  }

  const { redraw } = openForm(editor, {
    title: "Picture",
    fields: (
      redraw,
    ) => html`${address ? html`<img class="picture-preview" src=${address} alt="" />` : nothing}
        <div class="field">
          <label class="button small morvelle picture-file">
            ${isSending ? "Sending…" : address ? "Choose another" : "Choose a picture"}
            <input
              type="file"
              accept="image/png,image/jpeg,image/gif,image/webp"
              ?disabled=${isSending}
              aria-describedby="picture-message"
              @change=${({ target }: Event) => {
                const input = target as HTMLInputElement;
                upload(input.files?.[0], redraw);
                // The same one can be chosen again after a failure.
                input.value = "";
              }}
            />
          </label>
          <p id="picture-message" class="error-msg" role="status">${complaint}</p>
        </div>
        ${field({
          id: "pictureDescription",
          label: "What it shows",
          hint: "For learners who can't see it.",
          value: description,
          onInput(typed) {
            description = typed;
          },
        })}
        ${selectField({
          id: "pictureSize",
          label: "Size",
          options: SIZES,
          chosen: size,
          choose(chosen) {
            size = chosen;
          },
        })}`,
    save,
    isBusy: () => isSending,
  });
  void upload(given, redraw);
}
