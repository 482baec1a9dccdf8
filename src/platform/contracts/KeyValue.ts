export interface KeyValue {
  /**
   * Stores a value; null removes the key. Secrets are encrypted. Resolves when the value is on
   * disk.
   */
  write(key: string, value: string | null, secret?: boolean): void;
}
export interface KeyValueConstants {
  values: Record<string, string>;
}
/** A write that could not be sent before the page closed; null removes the key. */
export type LeftOver = [key: string, value: string | null];
