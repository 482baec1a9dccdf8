import { bold, label, title } from './lettering.ts';
import { blue, ink } from './palette.ts';
import { box, type Drawing } from './svg.ts';

/** Pictures for the guide to binding a WeChat account. The app sets the size of each heading. */
const step = (number: number, width: number, text: string): Drawing => ({
  width,
  height: 29,
  draw: () =>
    box(52, 22, 11, blue, 'y="3.5"') +
    title(`第${number}步`, 26, 19, 12) +
    label(text, 60, 20, 14, ink, bold),
});

export const wechatDrawings = {
  wechatNotice: {
    width: 355,
    height: 52,
    draw: () =>
      box(355, 52, 12, '#FFF3EE') +
      label('仅限保存本人发布或已获授权的作品', 14, 22, 13, '#FF5621', bold) +
      label('请勿用于搬运、侵权或其他违规用途', 14, 40, 11, '#B5705A'),
  },
  wechatStep1: step(1, 186, '添加客服微信'),
  wechatStep2: step(2, 303, '把绑定码发给客服，完成绑定'),
  wechatStep3: step(3, 254, '把视频号作品转发给客服'),
} satisfies Record<string, Drawing>;
