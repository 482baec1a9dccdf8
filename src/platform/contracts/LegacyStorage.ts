/** The storage in which older builds kept the login. */
export interface LegacyStorage {
  remove(key: string): void;
}
