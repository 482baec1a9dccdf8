/**
 * Returns the platform of the device that shows a login code, or undefined if the text is not a
 * login code.
 */
export const platformOfLoginCode = (text: unknown): string | undefined =>
  typeof text === 'string' ? /^tamble-login:(\w+):[\w-]+$/.exec(text)?.[1] : undefined;
