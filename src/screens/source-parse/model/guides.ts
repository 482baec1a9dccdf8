/*
 * Describes the data of guides: columns of entries, images and buttons with their actions.
 * `SourceInfoItem` extends `GuideFields`, so these fields are optional there, and code that reads
 * a tab must expect them to be undefined.
 */
import type { GonglueEntry } from '@/media/player';
import type { DeepLinkAction } from '@/services/deepLinks';

export interface GonglueButton {
  image_url?: string;
  dp_actions?: DeepLinkAction[];
}

export interface GonglueColumn {
  title: string;
  tag_image?: string;
  gonglue_list?: GonglueEntry[];
  button?: GonglueButton;
}

/** Fields that only guides and the list of supported platforms have. */
export interface GuideFields {
  column_list?: GonglueColumn[];
  image_url?: string;
  button_list?: { image_url?: string }[];
  extra?: {
    forbid_notice_image?: string;
    step1_image?: string;
    step2_image?: string;
    step3_image?: string;
    video_guide_info?: { video_url?: string; video_cover_image_url?: string };
  };
}
