/*
 * Describes the made-up posts that sample links lead to. Each post combines optional media fields,
 * and which of them are present decides what kind of post it is: clips, a gallery, sound alone or
 * only a caption. Qualities are lists of file suffixes that can be shared between posts. Addresses
 * in links.ts contain many of the same keys, such as `tram` and `camping`.
 */
import type { ClipName } from '../../scenes/clips.ts';

export interface Quality {
  name: string;
  /** Suffix of the clip's file, e.g. 720.mp4 */
  file: string;
  /**
   * Each list of qualities here marks exactly one entry.
   */
  isDefault?: boolean;
  /** The sound is in a separate file. */
  silent?: boolean;
  /**
   * A remark about this quality, such as that its file is the smallest.
   */
  notice?: string;
}

export interface Post {
  author: string;
  caption: string;
  /** Several clips create a post with several videos. */
  videos?: ClipName[];
  /**
   * Left out for posts whose clips come without a choice of quality, such as `kitten`.
   */
  qualities?: Quality[];
  /**
   * One scene supplies all the pictures; `count` says how many.
   */
  images?: { clip: ClipName; count: number };
  /**
   * Names the scene whose sound is offered separately. Without `videos`, as in `radio`, the post
   * is audio only.
   */
  sound?: ClipName;
  /** Its media require the platform's Referer header. */
  guarded?: boolean;
  /** Warning above the media. */
  tip?: string;
}

const usual: Quality[] = [
  { name: '超清(1080P)', file: '1080.mp4' },
  { name: '高清(720P)', file: '720.mp4', isDefault: true },
  { name: '标清(480P)', file: '480.mp4' },
  { name: '流畅(360P)', file: '360.mp4', notice: '文件最小，适合发送给好友' },
];

/**
 * The two higher qualities are silent, so posts using this list also need `sound`, as `tram` has.
 * The default is the one with sound.
 */
const overseas: Quality[] = [
  { name: '1080p', file: '1080-silent.webm', silent: true },
  { name: '720p', file: '720-silent.mp4', silent: true },
  { name: '480p', file: '480.mp4', isDefault: true },
];

export const posts: Record<string, Post> = {
  noodles: {
    author: '小满的厨房',
    caption:
      '十分钟就能上桌的番茄鸡蛋面🍅 关键是番茄要先炒出沙，再加热水，汤色才会这么浓！#家常菜 #一人食',
    videos: ['noodles'],
    qualities: usual,
    sound: 'noodles',
  },
  tram: {
    author: 'Late Night Rails',
    caption:
      'The last tram of the day, filmed from the front seat. 坐上末班电车，听一听夜里的城市。',
    videos: ['tram'],
    qualities: overseas,
    sound: 'tram',
    tip: '海外视频的高清版本没有声音，<color value="#FF5621">保存时会自动合并</color>',
  },
  camping: {
    author: '阿茶在路上',
    caption:
      '周末露营清单，照着带就不会错！\n1. 帐篷和地垫\n2. 卡式炉、两罐气\n3. 头灯比手电好用\n4. 垃圾袋，走的时候什么都别留下🌿\n#露营 #周末去哪儿',
    images: { clip: 'camping', count: 9 },
  },
  kitten: {
    author: '橘子和它的人',
    caption: '接小橘回家的第一天，躲在沙发底下三个小时，最后被一根冻干骗了出来😹',
    videos: ['kitten'],
    sound: 'kitten',
  },
  radio: {
    author: '晚风电台',
    caption: '【第 128 期】写给还没睡的你：慢一点也没关系',
    sound: 'radio',
  },
  harbour: {
    author: '海边的老陈',
    caption: '凌晨四点半的渔港，第一船鱼靠岸。这里的早饭是现捞现煮的。',
    videos: ['harbour'],
    guarded: true,
  },
  pottery: {
    author: '泥巴工作室',
    caption: '拉坯第一课：定中心。手要稳，肘要靠住腿，泥才不会跑。三个步骤分三段，慢慢看。',
    videos: ['pottery', 'noodles', 'kitten'],
  },
  live: {
    author: '海边的老陈',
    caption: '开海直播回放：今年的第一网，有人猜中了重量！',
    videos: ['harbour'],
    qualities: [{ name: '高清(480P)', file: '480.hls/index.m3u8', isDefault: true }],
  },
  poem: {
    author: '一日一页',
    caption: '风从稻田上走过的时候，\n每一株都弯了一下腰，\n像是在说：\n你来啦，坐吧，茶还热着。',
  },
};
