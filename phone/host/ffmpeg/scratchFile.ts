import { randomUUID } from 'node:crypto';
import { join } from 'node:path';

/** Path of a new file in a temporary folder. */
export const scratchFile = (scratch: string, extension: string): string =>
  join(scratch, randomUUID() + extension);
