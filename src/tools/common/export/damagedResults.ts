/** Results of damaged sources. Screens that keep one and save it later have to repeat the warning. */
const results = new Set<string>();

export const rememberDamaged = (path: string): void => void results.add(path);

/** Also true for a file in a folder that is such a result. */
export const isFromDamaged = (path: string): boolean =>
  [...results].some((result) => path === result || path.startsWith(`${result}/`));
