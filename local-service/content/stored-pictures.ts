/*
 * Keeps pictures with their types in memory, under random ids that `add` returns and `find` looks
 * up.
 */
import { randomUUID } from "node:crypto";

interface Picture {
  type: string;
  bytes: Uint8Array<ArrayBuffer>;
}

export class StoredPictures {
  readonly #pictures = new Map<string, Picture>();

  add(picture: Picture): string {
    const id = randomUUID();
    this.#pictures.set(id, picture);
    return id;
  }

  find(id: string): Picture | undefined {
    return this.#pictures.get(id);
  }
}
