import { interceptActivityModals } from '@/components/overlays';
import { RequestRejectError, showCreditsModal } from '@/services/request';
import { wait } from '@/services/waiting';

/** After a silent refusal: the dialog that the server describes, else the app's own. */
export async function tellOfMissingCredits(refusal: unknown): Promise<void> {
  const answer = refusal instanceof RequestRejectError ? refusal.response : undefined;
  // The dialog before it has to be gone.
  await wait(400);
  if (await interceptActivityModals(answer).catch(() => false)) return;
  showCreditsModal(answer?.msg);
}
