import { logError } from './logError';

/** For work whose failure concerns nobody but a developer. */
export const quietly = (work: Promise<unknown> | undefined): void => {
  work?.catch(logError);
};
