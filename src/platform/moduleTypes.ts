type Promised<T> = {
  [K in keyof T]: NonNullable<T[K]> extends (...args: infer A) => infer R
    ? (...args: A) => Promise<Awaited<R>>
    : never;
};

export interface Subscription {
  remove(): void;
}

/** A native module as the app sees it: every method returns a promise. */
export type Module<T, Events = object, Constants = object> = Promised<T> & {
  on<K extends keyof Events & string>(event: K, listener: (data: Events[K]) => void): Subscription;
  /** Constants that the phone passed at the start, available synchronously. */
  constants: Constants;
};
