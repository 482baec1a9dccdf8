import { stat } from 'node:fs/promises';

export const exists = (path: string): Promise<boolean> => stat(path).then(Boolean, () => false);

/** Whether the error means that the file does not exist, not just that it cannot be read. */
export const isMissing = (error: unknown): boolean =>
  (error as NodeJS.ErrnoException).code === 'ENOENT';
