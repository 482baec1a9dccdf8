// The phone's engine supports ES2022 and, of ES2023, only these methods; `toSorted` and similar
// ones are missing.
interface FindLast<T> {
  findLast<S extends T>(predicate: (value: T, index: number) => value is S): S | undefined;
  findLast(predicate: (value: T, index: number) => unknown): T | undefined;
  findLastIndex(predicate: (value: T, index: number) => unknown): number;
}
interface Array<T> extends FindLast<T> {}
interface ReadonlyArray<T> extends FindLast<T> {}
