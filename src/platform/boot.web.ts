/** Data that the local phone writes into the page, available before any module of the app runs. */
export interface Boot {
  /** Secret of this run of the phone, which is part of all its URLs. */
  key: string;
  store: Record<string, string>;
  /** The phone's modules and their methods. */
  modules: Record<string, string[]>;
  /** The constants of each module. */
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
