import { cat, coffee, cup, kitten, laptop, noodles, pot, pottery, radio } from './indoors.ts';
import { beach, camping, harbour, lake, tram } from './outdoors.ts';
import type { Scene } from './shapes.ts';

export interface Clip {
  title: string;
  scene: Scene;
  /** The main subject without its surroundings. */
  subject?: Scene;
  seconds: number;
  /** Landscape format. */
  wide?: boolean;
  /** Shown in turn in the video, instead of the title. */
  subtitles?: string[];
}

/** Sources of the sample videos, pictures and sounds. */
export const clips = {
  noodles: { title: '番茄鸡蛋面', scene: noodles, seconds: 12 },
  harbour: { title: '港口的清晨', scene: harbour, seconds: 15, wide: true },
  camping: { title: '周末去露营', scene: camping, seconds: 10 },
  tram: { title: '末班电车', scene: tram, seconds: 14, wide: true },
  pottery: { title: '拉坯第一课', scene: pottery, subject: pot, seconds: 9 },
  kitten: { title: '小橘到家了', scene: kitten, subject: cat, seconds: 8 },
  radio: { title: '晚风电台', scene: radio, seconds: 30, wide: true },
  lake: { title: '雪山下的湖', scene: lake, seconds: 10, wide: true },
  beach: { title: '去有海的地方', scene: beach, seconds: 8 },
  coffee: { title: '午后一杯拿铁', scene: coffee, subject: cup, seconds: 8 },
  lesson: {
    title: '三步保存到电脑',
    scene: laptop,
    seconds: 9,
    subtitles: ['1 从官网安装', '2 打开作品页面', '3 点击保存'],
  },
} satisfies Record<string, Clip>;

export type ClipName = keyof typeof clips;
