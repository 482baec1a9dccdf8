/** Now, as the server counts time. */
export const unixSeconds = (): number => Math.floor(Date.now() / 1000);
