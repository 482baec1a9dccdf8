/*
 * Finds out what a failed request can tell the user. The functions read the server response that a
 * RequestRejectError carries; for other errors there is no notice and no credits dialog, and the
 * message comes from errorMessage.
 */
import type { SourceInfoItem } from '@/screens/source-parse';
import { interceptActivityModals } from '@/services/overlays';
import { errorMessage, getRejectCode, RequestRejectError, ResponseCode } from '@/services/request';
import { isRefusalHandled } from '@/tasks';

const envelopeOf = (error: unknown) =>
  error instanceof RequestRejectError ? error.response : undefined;

export const extractTextParseCreateFailNotice = (error: unknown): SourceInfoItem | undefined =>
  (envelopeOf(error)?.data as { fail_notice?: SourceInfoItem } | undefined)?.fail_notice;

/**
 * A msg of nothing but spaces is trimmed to an empty string and skipped like a missing one.
 */
export const getTextParseRequestErrorMessage = (error: unknown, fallback: string): string =>
  envelopeOf(error)?.msg?.trim() || errorMessage(error, fallback);

/** Returns true if the user has been informed by a dialog, or about his lost login. */
export async function tryShowCreditsNotEnoughModal(error: unknown): Promise<boolean> {
  if (isRefusalHandled(error)) return true;
  const envelope = envelopeOf(error);
  if (getRejectCode(error) !== ResponseCode.CREDITS_NOT_ENOUGH || !envelope) return false;
  // If the dialog cannot be shown, false lets failOnPage go on to the failure page, so the user
  // still gets an explanation.
  return interceptActivityModals(envelope).catch(() => false);
}
