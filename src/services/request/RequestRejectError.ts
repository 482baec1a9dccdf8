/** What the server answers. */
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

/** An answer with a code other than 200. It has no message of its own: callers show theirs. */
export class RequestRejectError {
  constructor(
    readonly code: number,
    /** The user has a dialog in front of him already. */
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
