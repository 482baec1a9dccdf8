import type { DialogAnswer, DialogKind } from './Dialogs';

/** Only on a phone that was started for tests. */
export interface Testing {
  /** The next dialog of this kind is not shown but answered so; several wait their turn. */
  answerNext<K extends DialogKind>(kind: K, value: DialogAnswer<K>): void;
  /** Has the app open a route, so that a journey begins where its subject is. */
  openRoute(name: string, params?: object): void;
}

export interface TestingEvents {
  open_route: { name: string; params?: object };
}
