/** An error reported by the phone. `code` is for example "ABSENT", "DISCONNECTED" or "ENOENT". */
export class PhoneError extends Error {
  constructor(
    message: string,
    readonly code: string,
    cause?: unknown,
  ) {
    super(message, { cause });
    this.name = 'PhoneError';
  }
}
