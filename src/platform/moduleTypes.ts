type Promised<T> = {
  [K in keyof T]: NonNullable<T[K]> extends (...args: infer A) => infer R
    ? (...args: A) => Promise<Awaited<R>>
    : never;
};

export interface Subscription {
  remove(): void;
}

/** A phone ability as the app sees it: every operation answers with a promise. */
export type Module<T, Events = object, Constants = object> = Promised<T> & {
  on<K extends keyof Events & string>(event: K, listener: (data: Events[K]) => void): Subscription;
  /** What the phone knew at start; answered at once. */
  constants: Constants;
};
