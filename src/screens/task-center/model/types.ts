import type { DeepLinkAction } from '@/services/deepLinks';
import type { PageCursor } from '@/services/PagedList';

export interface Counts {
  total_count?: number;
  user_count?: number;
}

interface Link {
  dp_actions?: DeepLinkAction[];
}

export interface TaskEntranceCard extends Counts, Link {
  task_type?: string;
  entrance_gift_card_config?: { image?: string };
}

interface TaskEntranceBannerItem extends Link {
  entrance_gift_banner_config?: { image?: string };
}

export interface DailyTaskItem extends Link {
  title?: string;
  entrance_gift_task_config?: {
    icon?: string;
    icon_tag_img?: string;
    title_tag_img_list?: string[];
    task_award_des?: string;
    task_des?: string;
    button_text_img?: string;
  };
}

interface DailyTaskInfo {
  title_image?: string;
  list?: DailyTaskItem[];
}

export const GiftStatus = { Pending: 0, Claimable: 1, Claimed: 2 } as const;

/** Bonus for completing a number of daily tasks. */
export interface ClearGiftInfo extends Counts {
  is_open?: boolean;
  status?: number;
}

export interface TaskEntranceConfig {
  card_info?: { list?: TaskEntranceCard[] };
  banner_info?: { list?: TaskEntranceBannerItem[] };
  daily_task_info?: DailyTaskInfo;
  clear_gift_info?: ClearGiftInfo;
}

export interface Condition extends Link {
  /** Rich text. */
  des?: string;
  /** True or any number but 0 if the condition is met. */
  status?: number | boolean;
  user_count?: number;
  target_count?: number;
}

export interface SignGift {
  award_image?: string;
  award?: number;
  user_status?: number;
  conditions?: Condition[];
}

export interface SignInfo {
  month_day_count?: number;
  is_today_signed?: boolean;
  month_max_award_count?: number;
  daily_sign_award?: number;
  signed_list?: number[];
  /** Keyed by `gift_index`. */
  gift_info?: Record<string, SignGift | undefined>;
}

export interface ActivityParams {
  task_id: string;
  task_type: string;
}

export const ActivityStatus = {
  Closed: 0,
  Open: 1,
  Claimable: 2,
  Claimed: 3,
  InReview: 4,
} as const;

export interface ActivityInfo {
  status?: number;
  task_award?: number;
  task_title_image?: string;
  /** Unix time in seconds. */
  task_endtime?: number;
  conditions_list?: Condition[];
  is_need_review?: boolean;
  extra?: { gonglue_image_list?: string[] };
}

export interface TicketInfo {
  is_enough_ticket?: boolean;
  /** Type of the experience task that rewards a ticket. */
  task_type?: string;
  ticket_task_image?: string;
}

export interface RepeatableTaskAnswer<Config> {
  task_info?: Counts & { task_extra_config?: Config };
  ticket_info?: TicketInfo;
}

export type AdKind = 'video' | 'chaping';

export interface WatchVideoConfig {
  /** Relative probabilities. */
  ad_rate?: Partial<Record<AdKind, number>>;
  /** Percentage points per ad. */
  ad_progress?: Partial<Record<AdKind, number>>;
}

export interface WatchBannerConfig {
  /** Seconds that the user has to spend outside of the app after tapping the ad. */
  ad_click_time?: number;
  ad_countdown_time?: number;
  show_count?: number;
}

export const ReviewStatus = { NotSubmitted: 0, Rejected: -2, InReview: -3, Passed: 2 } as const;

export interface ExperienceTask {
  status?: number;
  extra_data?: {
    scene_experience?: string;
    experience_example_1?: string;
    experience_example_2?: string;
  };
}

export interface RecordPage<Entry> {
  record_list?: Entry[];
  cursor?: PageCursor;
}

export interface CreditsRecordEntry {
  id: string | number;
  title?: string;
  icon_url?: string;
  /** Unix time in seconds. */
  create_time?: number;
  amount?: number;
  remark?: string;
}

export interface TaskRecordEntry {
  orderid: string | number;
  adv_name?: string;
  task_icon?: string;
  status?: number;
  /** Negative for a penalty. */
  total_award?: number;
  /** Unix time in seconds. */
  record_time?: number;
  review_time?: number;
  review_reason?: string;
}

export interface RecordDetailInfo {
  icon_url?: string;
  title?: string;
  amount_text?: string;
  status_text?: string;
  /** Labels with their text, or with the URLs of their pictures. */
  item_list?: Record<string, string | number | string[] | undefined>[];
}
