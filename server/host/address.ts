/**
 * Derives the server's local base URL from its port, 4101 by default.
 */
export const port = Number(process.env.SERVER_PORT ?? 4101);
export const address = `http://localhost:${port}`;
