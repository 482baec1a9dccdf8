/** A failure that the phone reported; `code` tells its kind ("ABSENT", "DISCONNECTED", "ENOENT", ...). */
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
