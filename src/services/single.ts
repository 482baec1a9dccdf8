/** Lazy singleton: creates the instance on first use and returns the same one from then on. */
export function single<T>(make: () => T): () => T {
  let made: { instance: T } | undefined;
  return () => {
    made ??= { instance: make() };
    return made.instance;
  };
}
