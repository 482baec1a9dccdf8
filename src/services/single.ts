/** Makes an instance on first use and gives the same one ever after. */
export function single<T>(make: () => T): () => T {
  let made: { instance: T } | undefined;
  return () => {
    made ??= { instance: make() };
    return made.instance;
  };
}
