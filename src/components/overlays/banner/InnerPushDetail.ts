/*
 * Describes one banner: its texts, its icon, its tap actions and its duration.
 */
import type { DeepLinkAction } from '@/services/deepLinks';

export interface InnerPushDetail {
  icon?: string;
  title: string;
  des: string;
  button_text?: string;
  dp_actions?: DeepLinkAction[] | null;
  /** Seconds; 5 by default. */
  show_time?: number;
}
