import type { DeepLinkAction } from '@/services/deepLinks';

export interface InnerPushDetail {
  icon?: string;
  title: string;
  des: string;
  button_text?: string;
  dp_actions?: DeepLinkAction[] | null;
  /** Seconds; 5 without it. */
  show_time?: number;
}
