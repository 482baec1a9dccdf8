const sources: (() => string[])[] = [];

/** Registers files in the cache that cannot be recreated. Clearing the cache keeps them. */
export const keepFiles = (getPaths: () => string[]): void => void sources.push(getPaths);

export const filesToKeep = (): string[] => sources.flatMap((getPaths) => getPaths());
