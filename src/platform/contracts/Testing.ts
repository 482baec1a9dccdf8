import type { DialogAnswer, DialogKind } from './Dialogs';

/** Only available on a phone that was started for tests. */
export interface Testing {
  /**
   * Presets the answer to the next dialog of this kind, which is then not shown. Several calls
   * queue up.
   */
  answerNext<K extends DialogKind>(kind: K, value: DialogAnswer<K>): void;
  /** Makes the app open a route, so that a test can start there. */
  openRoute(name: string, params?: object): void;
}

export interface TestingEvents {
  open_route: { name: string; params?: object };
}
