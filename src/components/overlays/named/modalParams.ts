import type { ConfirmModalOptions, UpdateModalOptions } from '@/services/overlays';
import type { AwardDetail, TicketAwardDetail } from '../rewards/details';
import type { ImageActivityDetail, RichDialogDetail } from '../server/details';

/** The dialogs that open by name, each with what it is opened with. */
export interface ModalParams {
  RichDialogModal: { data: RichDialogDetail };
  ConfirmModal: ConfirmModalOptions;
  UpdateModal: UpdateModalOptions;
  FirstDownloadModal: Record<string, never>;
  ImageActivityModal: { data: ImageActivityDetail };
  RewardModal: { data?: AwardDetail };
  TicketRewardModal: { data?: TicketAwardDetail };
}

export type ModalName = keyof ModalParams;
