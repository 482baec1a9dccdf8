/** The store that older builds kept the login in. */
export interface LegacyStorage {
  remove(key: string): void;
}
