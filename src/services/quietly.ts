import { logError } from './logError';

/** Runs work in the background whose failure is only logged. */
export const quietly = (work: Promise<unknown> | undefined): void => {
  work?.catch(logError);
};
