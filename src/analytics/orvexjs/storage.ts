import { localStore } from "../../platform/storage";
import { extend, type Fields } from "./merge";

const LocalStorageInterface = {
  name: "orvexjs",
  read: (): string | null => localStore.get(LocalStorageInterface.name),
  write: (text: string): boolean => localStore.set(LocalStorageInterface.name, text),
  remove: (): void => localStore.remove(LocalStorageInterface.name),
};

/** A small record that host pages can keep between visits: changes are cached until `save`. */
export class Storage {
  /** Not "#model": for that alone, the build would put helpers for older browsers into every page. */
  private model: Fields = { queue: [] };

  get(name: string): unknown {
    return this.model[name];
  }
  set(name: string, value: unknown): void {
    this.model[name] = value;
  }
  extend(fields: Fields): void {
    extend(true, this.model, fields);
  }
  append(name: string, ...items: unknown[]): void {
    const list = this.model[name];
    this.model[name] = [...(Array.isArray(list) ? list : []), ...items];
  }
  increment(name: string, by = 1): void {
    this.model[name] = (Number(this.model[name]) || 0) + by;
  }
  save(): void {
    LocalStorageInterface.write(JSON.stringify(this.model));
  }
  /** Takes up what was saved last; without it the cached record stays. */
  read(): Fields {
    const saved = LocalStorageInterface.read();
    if (saved) this.model = JSON.parse(saved);
    return this.model;
  }
  write(model: Fields): void {
    this.model = model;
    this.save();
  }
  dump(): void {
    this.model = {};
    LocalStorageInterface.remove();
  }
}
