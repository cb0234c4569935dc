// The compiler's library has these two only together with newer methods that some of our phones lack.
interface Array<T> {
  findLast(isMeant: (value: T, index: number, list: T[]) => unknown): T | undefined;
  findLastIndex(isMeant: (value: T, index: number, list: T[]) => unknown): number;
}
