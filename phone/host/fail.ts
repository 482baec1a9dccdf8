/** An error whose code reaches the app. */
export const fail = (code: string, message: string, cause?: unknown): Error =>
  Object.assign(new Error(message, { cause }), { code });
