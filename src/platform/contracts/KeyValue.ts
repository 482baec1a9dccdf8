export interface KeyValue {
  /** Null removes the key. A secret is kept enciphered at rest. Answers when the value is on disk. */
  write(key: string, value: string | null, secret?: boolean): void;
}
export interface KeyValueConstants {
  values: Record<string, string>;
}
/** A write that a closing page could not send; null removed the key. */
export type LeftOver = [key: string, value: string | null];
