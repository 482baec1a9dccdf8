/** For work whose failure concerns nobody. */
export const quietly = (work: Promise<unknown> | undefined): void => {
  work?.catch(() => {});
};
