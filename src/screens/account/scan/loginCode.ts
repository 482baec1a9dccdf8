/** The platform of the device that shows a login code; nothing for any other text. */
export const platformOfLoginCode = (text: unknown): string | undefined =>
  typeof text === 'string' ? /^tamble-login:(\w+):[\w-]+$/.exec(text)?.[1] : undefined;
