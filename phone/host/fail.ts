/** Creates an error whose `code` is passed on to the app. */
export const fail = (code: string, message: string, cause?: unknown): Error =>
  Object.assign(new Error(message, { cause }), { code });
