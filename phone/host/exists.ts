import { stat } from 'node:fs/promises';

export const exists = (path: string): Promise<boolean> => stat(path).then(Boolean, () => false);

/** Whether an error says that there is no such file, and not merely that it cannot be read. */
export const isMissing = (error: unknown): boolean =>
  (error as NodeJS.ErrnoException).code === 'ENOENT';
