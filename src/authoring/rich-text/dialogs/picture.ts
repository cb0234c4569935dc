/*
 * Puts a picture into the text or changes the selected one. Its stored attributes are read into
 * variables when the dialog opens, the fields change these, and saving writes them back over the
 * old attributes. A file is sent as soon as it is chosen, not on saving, so the form has to hold
 * back "Done" until an address has come back. A file handed over by the caller takes the same path
 * as a chosen one.
 */
import type { Node } from "prosemirror-model";
import { NodeSelection } from "prosemirror-state";
import { field } from "../../../components/field";
import { selectField } from "../../../components/select";
import { switchLine } from "../../../components/switch";
import { storePicture } from "../../../content/pictures";
import { html, nothing } from "../../../platform/markup";
import type { Editor } from "../editor";
import { attributeOf, type Kept, withAttribute } from "../stored/kept";
import { nodes } from "../stored/schema";
import { openForm } from "./form";

/** The classes by which readers know how large a picture is meant to be. */
const SIZES: [name: string, label: string][] = [
  ["x-zembra-img-inline", "In the line"],
  ["x-zembra-img-thumbnail", "Small"],
  ["x-zembra-img-postcard", "Medium"],
  ["x-zembra-img-fullpage", "Full width"],
];
/** Whether the text runs beside the picture. */
const [FLOAT, NO_FLOAT] = ["x-zembra-float", "x-zembra-nofloat"];
/**
 * Classes this dialog sets itself. Saving removes all of them before adding the current choice, so
 * a picture never ends up with two sizes.
 */
const OURS = [...SIZES.map(([name]) => name), FLOAT, NO_FLOAT];
/**
 * In bytes: 4,194,304. A file of exactly this size is still accepted.
 */
const LARGEST = 4 * 1024 * 1024;

/** The picture that is selected in the text. */
function selectedPicture(editor: Editor): Node | null {
  const { selection } = editor.view.state;
  return selection instanceof NodeSelection && selection.node.type === nodes.image ? selection.node : null;
}

/** Sets a picture into the text, or changes the selected one. The author may have given the file already. */
export function editPicture(editor: Editor, given?: File): void {
  // With no picture selected the list is empty, and the form starts as one for a new picture.
  const old: Kept = selectedPicture(editor)?.attrs.kept ?? [];
  let address = attributeOf(old, "src");
  let description = attributeOf(old, "alt");
  // Splitting an empty string gives one empty name, which the filter drops.
  const classes = attributeOf(old, "class").split(" ").filter(Boolean);
  // If a picture has several of these classes, the first in the order of `SIZES` wins. One with
  // none starts as "Medium", and saving then writes that class.
  let size = SIZES.find(([name]) => classes.includes(name))?.[0] ?? SIZES[2]![0];
  let floats = classes.includes(FLOAT!);
  let isSending = false;
  let complaint = "";

  async function upload(file: File | undefined, redraw: () => void): Promise<void> {
    // Also ends the call made on opening when no file was given. One upload runs at a time, and a
    // second file is ignored meanwhile.
    if (!file || isSending) return;
    complaint = "";
    if (!/^image\/(png|jpeg|gif|webp)$/.test(file.type)) complaint = "Please choose a picture.";
    else if (file.size > LARGEST) complaint = "This picture is too large. It can have 4 MB.";
    if (complaint) return redraw();
    isSending = true;
    redraw();
    try {
      // If storing fails, nothing is assigned, so the picture that was there before stays in the
      // preview and can still be saved.
      address = await storePicture(file);
    } catch (error) {
      complaint = (error as Error).message;
    }
    // Reached after success and failure alike; otherwise "Done" would stay disabled after an
    // error.
    isSending = false;
    redraw();
  }

  function save(): boolean {
    // A form can be submitted in other ways than by its button, so saving checks this too.
    if (isSending) return false;
    if (!address) {
      complaint = "Please choose a picture.";
      return false;
    }
    // Classes from elsewhere are kept and come first. "left x-zembra-img-thumbnail", changed to
    // "Medium" without floating, becomes "left x-zembra-img-postcard x-zembra-nofloat".
    const others = classes.filter((name) => !OURS.includes(name));
    const looks = [...others, size, floats ? FLOAT : NO_FLOAT].join(" ");
    // Starts from the old attributes and sets three of them in turn, so the others the picture
    // came with are carried along.
    const kept = [
      ["src", address],
      ["alt", description.trim()],
      ["class", looks],
    ].reduce((kept, [name, value]) => withAttribute(kept, name!, value!), old);
    const { tr } = editor.view.state;
    // Replaces the selected picture, or any selected words; at a caret it inserts.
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
              aria-disabled=${isSending}
              aria-describedby="picture-message"
              @click=${(event: Event) => isSending && event.preventDefault()}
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
        })}
        ${switchLine({
          id: "pictureFloats",
          label: "Text runs beside it",
          isOn: floats,
          turn(isOn) {
            floats = isOn;
          },
        })}`,
    save,
    isBusy: () => isSending,
  });
  // Comes after the form is open because `upload` shows its progress through `redraw`.
  void upload(given, redraw);
}
