/** What the local phone writes into the page, so that it is there before any module of the app runs. */
export interface Boot {
  /** Secret of this start of the phone; part of every address it answers at. */
  key: string;
  store: Record<string, string>;
  /** Operations of each module that this phone has. */
  modules: Record<string, string[]>;
  /** What each module knows from the start. */
  constants: Record<string, Record<string, unknown>>;
  settings: Record<string, string>;
}

declare global {
  var __phone: Boot | undefined;
}

export const boot: Boot = globalThis.__phone ?? {
  key: '',
  store: {},
  modules: {},
  constants: {},
  settings: {},
};
