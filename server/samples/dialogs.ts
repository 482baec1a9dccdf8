import { picture } from '../pictures/picture.ts';
import { openPage } from './tools.ts';

export const poster = {
  image: picture('poster', { text: '新春签到', note: '连签七天，积分翻倍' }),
  button_text: '去看看',
  dp_actions: openPage('CreditsCenter'),
  is_force_jump: true,
};

/** Dialogs in a response, keyed by the word in the link that requests them. */
export const dialogs: Record<string, object> = {
  dialog: {
    rich_dialog_detail: {
      title: '海外线路升级完成',
      description: '提取速度提升<color value="#FF5621">三倍</color>，不妨再试一次',
      header_image: picture('banner', { text: '线路升级', note: '更快、更稳' }),
      buttons: [
        { text: '查看支持的平台', dp_actions: openPage('PlatformSupport') },
        { text: '知道了', style: 'secondary' },
      ],
      close_on_backdrop: true,
    },
  },
  poster: { image_activity_detail: poster },
  push: {
    inner_push_detail: {
      icon: picture('avatar', { text: '棠' }),
      title: '客服小棠回复了你',
      des: '你反馈的链接已经可以提取了',
      button_text: '查看',
      dp_actions: openPage('FeedbackRecords'),
      show_time: 5,
    },
  },
};

interface Reward {
  title: string;
  amount: number;
  /** Returns the dialog that reports the reward. `credits` is the new balance. */
  dialog(credits: number): object;
}

/** Rewards in a response, keyed by the word in the link that requests them. */
export const rewards: Record<string, Reward> = {
  award: {
    title: '提取奖励',
    amount: 20,
    dialog: (credits) => ({
      award_detail: { award: 20, award_source: '提取奖励', credits },
    }),
  },
  ticket: {
    title: '高倍红包',
    amount: 50,
    dialog: (credits) => ({
      ticket_award_detail: {
        is_high_award: true,
        low_award: 10,
        high_award: 50,
        credits,
        ticket_name: '高倍券',
        rest_ticket_count: 2,
        task_ticket_award: 30,
      },
    }),
  },
};
