/** The current time in seconds, as the server uses it. */
export const unixSeconds = (): number => Math.floor(Date.now() / 1000);
