/*
 * Describes each picture generator under its task type. `config` is what the config route returns
 * to the client, while `price` and `count` stay beside it for the server: the task family charges
 * the one, and generate.ts makes pictures according to the other. A new entry therefore needs all
 * three.
 */
import { picture } from '../pictures/picture.ts';

/**
 * Each entry is across:down. The framing in generate.ts reads one or two digits without a leading
 * zero on either side, and falls back to a square for other text.
 */
const ratio = ['3:4', '1:1', '4:3', '9:16', '16:9', '2:3', '3:2'];
const tip = (text: string, note: string) => picture('card', { text, note });

/**
 * Maps each label to an instruction that contains it, so 像素画 becomes the key of
 * 保持主体不变，生成「像素画」效果的图片. Keys keep the order of the arguments, and a repeated label would collapse
 * into one.
 */
const effects = (...labels: string[]) =>
  Object.fromEntries(labels.map((label) => [label, `保持主体不变，生成「${label}」效果的图片`]));

/** `count` is the number of generated pictures. */
export const generators: Record<
  string,
  { price: number; count: number; config: { name: string } & Record<string, unknown> }
> = {
  product: {
    price: 3,
    count: 4,
    config: {
      name: 'AI产品图文',
      ratio,
      product_tip: tip('一张产品图，整篇种草笔记', '封面、产品图、标题、正文和话题一次生成'),
    },
  },
  tushengwanwu: {
    price: 2,
    count: 4,
    config: {
      name: '图生万物',
      ratio,
      effect: {
        风格创意: effects('水彩插画', '复古胶片', '黏土手办', '像素画', '国风水墨'),
        产品展示: effects(
          '纯白底图',
          '大理石台面',
          '自然光窗边',
          '模特手持',
          '礼盒开箱',
          '悬浮光影特写',
        ),
        个人IP: effects('职业形象照', '卡通头像', '杂志封面'),
        热单营销: effects('限时秒杀', '新品首发', '节日大促', '买一送一'),
        平台专属: effects('种草笔记首图', '电商主图', '短视频封面'),
      },
      product_tip: tip('主体清晰，效果更好', '建议上传光线充足、背景简单的照片'),
    },
  },
  yijuhuagaitu: { price: 2, count: 1, config: { name: '一句话改图', ratio, product_tip: null } },
  baokuanfengmian: {
    price: 2,
    count: 4,
    config: {
      name: '爆款封面',
      ratio,
      style: ['大字报', '清新简约', '生活方式', '知识干货', '前后对比', '杂志风'],
      product_tip: null,
    },
  },
  jimengqushuiyin: {
    price: 1,
    count: 1,
    config: {
      name: '即梦去水印',
      product_tip: tip('有链接，优先用链接', '链接直接取得原图，截图则由 AI 修补'),
    },
  },
  doubaoqushuiyin: {
    price: 1,
    count: 1,
    config: {
      name: '豆包去水印',
      product_tip: tip('请上传完整的图片', '仅可处理自己创作或已获授权的作品'),
    },
  },
  duibiaotuwen: {
    price: 3,
    count: 4,
    config: {
      name: '对标图文',
      ratio,
      style: ['种草笔记', '短视频图文', '朋友圈', '公众号', '电商详情'],
      product_tip: tip('照着好笔记，写出你自己的', '生成封面，以及三种风格的标题和正文'),
    },
  },
};
