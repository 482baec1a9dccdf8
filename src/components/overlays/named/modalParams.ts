/*
 * Ties each dialog name to the parameters it must be opened with, so that a wrong pair fails to
 * compile.
 */
import type { ConfirmModalOptions, UpdateModalOptions } from '@/services/overlays';
import type { AwardDetail, TicketAwardDetail } from '../rewards/details';
import type { ImageActivityDetail, RichDialogDetail } from '../server/details';

/** Parameters of each named dialog. */
export interface ModalParams {
  RichDialogModal: { data: RichDialogDetail };
  ConfirmModal: ConfirmModalOptions;
  UpdateModal: UpdateModalOptions;
  FirstDownloadModal: Record<string, never>;
  ImageActivityModal: { data: ImageActivityDetail };
  RewardModal: { data?: AwardDetail };
  TicketRewardModal: { data?: TicketAwardDetail };
}

/**
 * Follows the keys above, so a new dialog starts with an entry there.
 */
export type ModalName = keyof ModalParams;
