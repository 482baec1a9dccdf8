import { isRecord } from '@/services/json';
import { showInnerPush } from '../banner/InnerPush';
import type { InnerPushDetail } from '../banner/InnerPushDetail';
import type { AwardDetail, TicketAwardDetail } from '../rewards/details';
import { showRewardModal } from '../rewards/RewardModal';
import { showTicketRewardModal } from '../rewards/TicketRewardModal';
import type { ImageActivityDetail, RichDialogDetail } from './details';
import { showImageActivityModal } from './ImageActivityModal';
import { showRichDialogModal } from './RichDialogModal';

type Fields = Record<string, unknown>;

/**
 * Response fields that open an overlay, in order of precedence. Each function returns a truthy
 * value if it has shown something.
 */
const openers: Record<string, (detail: never) => unknown> = {
  rich_dialog_detail: (detail: RichDialogDetail) => showRichDialogModal(detail),
  image_activity_detail: (detail: ImageActivityDetail) => showImageActivityModal(detail),
  award_detail: (detail: AwardDetail) => showRewardModal(detail),
  ticket_award_detail: (detail: TicketAwardDetail) => showTicketRewardModal(detail),
  inner_push_detail: (detail: InnerPushDetail) => {
    showInnerPush(detail);
    return true;
  },
};

const isApiResponseEnvelope = (payload: Fields): boolean =>
  typeof payload.code === 'number' && (payload.data == null || isRecord(payload.data));

/** Merges the response's `data` with overlay fields beside it, which take precedence. */
function buildModalScanRecord(payload: Fields): Fields {
  if (!isApiResponseEnvelope(payload)) return payload;
  const beside = Object.keys(openers).filter((name) => payload[name] != null);
  return {
    ...(payload.data as Fields | null | undefined),
    ...Object.fromEntries(beside.map((name) => [name, payload[name]])),
  };
}

function findModalField(payload: unknown): [name: string, detail: unknown] | undefined {
  if (!isRecord(payload)) return undefined;
  const record = buildModalScanRecord(payload);
  const name = Object.keys(openers).find((field) => record[field] != null);
  return name === undefined ? undefined : [name, record[name]];
}

/** Whether a response contains the description of an overlay. */
export const hasActivityModalField = (payload: unknown): boolean => !!findModalField(payload);

/** Shows the first overlay that a response describes, and resolves with whether it was shown. */
export async function interceptActivityModals(payload: unknown): Promise<boolean> {
  const found = findModalField(payload);
  if (!found) return false;
  const [name, detail] = found;
  try {
    return !!(await openers[name]?.(detail as never));
  } catch {
    // A broken overlay must not make the request fail.
    return false;
  }
}
