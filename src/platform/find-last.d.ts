// The compiler names all new methods of lists together; these two, every phone that we serve has.
interface Array<T> {
  findLast(isMeant: (value: T, index: number, list: T[]) => unknown): T | undefined;
  findLastIndex(isMeant: (value: T, index: number, list: T[]) => unknown): number;
}
