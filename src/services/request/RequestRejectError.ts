/** The server's response, decoded. */
export interface ApiResponseEnvelope<T = unknown> {
  code: number;
  msg: string;
  data?: T | null;
  [field: string]: unknown;
}

export const ResponseCode = {
  OK: 200,
  LOGIN_INVALID: 100,
  CREDITS_NOT_ENOUGH: 101,
  QUOTA_EXCEEDED: 201,
  PHONE_ALREADY_USED: 300,
  ACCOUNT_LOGOFF_PENDING: 305,
} as const;

/**
 * Thrown for a response whose code is not 200. `errorMessage` returns the server's reason.
 */
export class RequestRejectError {
  constructor(
    readonly code: number,
    /** A dialog has already told the user. */
    readonly dialogShown = false,
    readonly response?: ApiResponseEnvelope,
    readonly msg?: string,
  ) {}

  toString(): string {
    return `RequestRejectError(code=${this.code}, dialogShown=${this.dialogShown})`;
  }
}

export const getRejectCode = (error: unknown): number | undefined => {
  if (typeof error === 'number') return error;
  return error instanceof RequestRejectError ? error.code : undefined;
};

export const getRejectMsg = (error: unknown): string | undefined =>
  error instanceof RequestRejectError ? error.msg : undefined;

export const isDialogShown = (error: unknown): boolean =>
  error instanceof RequestRejectError && error.dialogShown;
