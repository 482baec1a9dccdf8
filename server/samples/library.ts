// The material library: a collection of each kind, and the tabs that link to them.

import { type ClipName, clips } from '../../scenes/clips.ts';
import { mediaAddress } from '../media/make.ts';
import { picture } from '../pictures/picture.ts';
import type { SymbolName } from '../pictures/symbols.ts';
import { sampleSounds } from './materials.ts';
import { openPage } from './tools.ts';

/** Titles of three materials per scene. The first one is a video. */
const motifs: [clip: ClipName, ...titles: string[]][] = [
  ['lake', '雪山下的湖', '高原的清晨', '湖面倒影'],
  ['beach', '去有海的地方', '夏日沙滩', '海风与浪'],
  ['camping', '周末去露营', '林间帐篷', '山野营地'],
  ['harbour', '港口的清晨', '渔船归港', '海边小城'],
  ['tram', '末班电车', '城市夜色', '街角灯火'],
  ['radio', '晚风电台', '深夜书桌', '复古收音机'],
  ['lesson', '办公桌一角', '居家办公', '屏幕特写'],
  ['noodles', '番茄鸡蛋面', '热汤出锅', '一人食'],
  ['coffee', '午后一杯拿铁', '咖啡拉花', '下午茶'],
  ['kitten', '小橘到家了', '橘猫日常', '猫咪特写'],
  ['pottery', '拉坯第一课', '手作陶器', '陶艺工坊'],
];

/**
 * Only the first title of a scene is used here; `images` takes the other two. The default ''
 * merely satisfies the tuple type, since its titles are a rest element. `clip` stays on the item
 * because `showing` filters by it.
 */
const videos = motifs.map(([clip, title = '']) => ({
  title,
  clip,
  media_type: 'video',
  duration: clips[clip].seconds,
  source_url: mediaAddress(`open/${clip}-480.mp4`),
  cover_url: picture('squareCover', { clip }),
}));

/**
 * The shot number is both part of the file name and the index into `titles`, whose entry 0 belongs
 * to the video. For lake, shot 1 gives 高原的清晨 and open/lake-1.jpg. The shot is the outer loop, so
 * all first shots precede the second ones and neighbours show different scenes. The `!` relies on
 * each row of `motifs` having three titles.
 */
const images = [1, 2].flatMap((shot) =>
  motifs.map(([clip, ...titles]) => ({
    title: titles[shot]!,
    clip,
    media_type: 'image',
    source_url: mediaAddress(`open/${clip}-${shot}.jpg`),
    cover_url: picture('squareCover', { clip, shot: `${shot}` }),
  })),
);

/**
 * Filtering comes before mapping, so `index` and thus the cover's tone restart at 0 for each kind.
 * The file name uses the sound's own id instead, which does not depend on this order.
 */
const soundsOf = (kind: string, symbol: SymbolName) =>
  sampleSounds
    .filter((sound) => sound.kind === kind)
    .map(({ id, title, seconds }, index) => ({
      title,
      media_type: 'audio',
      duration: seconds,
      source_url: mediaAddress(`open/sound-${id}.mp3`),
      cover_url: picture('soundCover', { symbol, tone: `${index}` }),
    }));
const music = soundsOf('music', 'music');
const effects = soundsOf('effect', 'volume');

/**
 * Search goes through this list and needs a title, `media_type` and `cover_url` on each item.
 * Texts and packages lack a `media_type` and stay out.
 */
export const materials = [...videos, ...images, ...music, ...effects];

/**
 * The result follows the order of `motifs`, not of the arguments: matching videos first, then
 * first shots, then second shots. Four names give 4 videos and 8 images. For 'tram', 'harbour',
 * 'radio', 'lesson' the harbour video leads, and `entrance` takes the collection's cover from it.
 */
const showing = (...names: ClipName[]) =>
  [...videos, ...images].filter(({ clip }) => names.includes(clip));
/**
 * These items have no `cover_url`, which sends `entrance` to its drawn covers and to the text
 * screen.
 */
const texts = (...lines: string[]) => lines.map((text) => ({ text }));

/**
 * The position of a row matters: `packageDetail` derives the popularity figure and part of
 * `pan_text` from it. `as const` keeps each row a tuple, so that destructuring yields four typed
 * strings.
 */
const packages = (
  [
    [
      'travel',
      '旅行空镜包',
      '山川湖海与公路，320 段空镜，旅行和治愈类视频都用得上。',
      'lake,beach,camping',
    ],
    ['food', '美食特写包', '出锅、摆盘、拉花，180 段让人看饿的镜头。', 'noodles,coffee,pottery'],
    ['night', '城市夜景包', '电车、街灯与港口，适合情感语录和电台节目。', 'tram,harbour,radio'],
    [
      'pet',
      '萌宠日常包',
      '伸懒腰、打哈欠、盯着镜头看，150 段小猫的日常。',
      'kitten,coffee,camping',
    ],
    ['craft', '手作慢生活包', '拉坯、冲咖啡，留给慢节奏视频的 90 段素材。', 'pottery,coffee,radio'],
    ['office', '职场口播包', '干净的桌面与背景，知识类口播拿来即用。', 'lesson,radio,coffee'],
  ] as const
).map(([source_id, title, des, scenes]) => {
  // The first scene supplies the cover, so 'lake,beach,camping' gives 'lake'. `split` returns at
  // least one part here; the default is for the type checker.
  const [clip = ''] = scenes.split(',');
  return {
    source_id,
    title,
    des,
    scenes,
    clip,
    cover_url: picture('squareCover', { clip, symbol: 'gift' }),
    dp_actions: openPage('MediaSourceVipDetail', { media_param: { cid: source_id } }),
  };
});

const pill = (text: string, tone: number) => picture('pill', { text, tone: `${tone}` });

/**
 * Accepts any value, because strict comparison with the known ids rejects everything else. An
 * unknown id gives undefined, which the caller has to handle.
 */
export function packageDetail(cid: unknown) {
  // Looks for the position rather than the item, as the fields below are calculated from it.
  const at = packages.findIndex(({ source_id }) => source_id === cid);
  if (at < 0) return undefined;
  const { title, des, clip, scenes } = packages[at]!;
  // The figure falls by 0.9 per position: 4.6, 3.7, 2.8 and 1.9 for the first four packages, then
  // null. Continuing the formula would reach 0.1 at position 5 and go negative after that. The
  // wide cover shows one clip, while the sheet receives the whole comma-separated list.
  return {
    title,
    des,
    tag_list: [pill('高清无水印', 1)],
    hot_str: at < 4 ? `${(4.6 - at * 0.9).toFixed(1)}万人领取` : null,
    detail_cover_url: picture('wideCover', { clip }),
    detail_image_url: picture('packageSheet', { clips: scenes }),
    pan_text: `${title} 链接：https://pan.example.com/s/${cid} 提取码：t${at}b8`,
  };
}

/**
 * Media items bring a `cover_url` and copywriting items a `text`. Both are optional so that one
 * type fits both, and `entrance` checks the first item to tell them apart.
 */
interface Collection {
  title: string;
  symbol: SymbolName;
  list: { cover_url?: string; text?: string }[];
}

/**
 * The order of the keys is the order of the icons on the featured tab, and each position also
 * becomes a tile's tone. Inserting a collection in the middle therefore recolours those after it.
 * `satisfies` checks the shape but keeps the literal keys, from which `Cid` is derived.
 */
const collections = {
  nature: {
    title: '自然风景',
    symbol: 'mountains',
    list: showing('lake', 'beach', 'camping', 'harbour'),
  },
  city: { title: '城市光影', symbol: 'city', list: showing('tram', 'harbour', 'radio', 'lesson') },
  food: {
    title: '美食生活',
    symbol: 'bowl',
    list: showing('noodles', 'coffee', 'kitten', 'pottery'),
  },
  videos: { title: '空镜视频', symbol: 'film', list: videos },
  images: { title: '高清图片', symbol: 'picture', list: images },
  music: { title: '背景音乐', symbol: 'music', list: music },
  effects: { title: '常用音效', symbol: 'volume', list: effects },
  'vip-all': { title: '素材包', symbol: 'gift', list: packages },
  openings: {
    title: '爆款开头',
    symbol: 'flame',
    list: texts(
      '这件事我做了三年，今天用一分钟讲给你听。',
      '先别划走，下面这个办法能帮你省下一半时间。',
      '如果只能给新手一条建议，我会说这一条。',
      '同样的食材，为什么饭店做的就是更香？',
      '我替你试了十种，真正好用的只有这两种。',
      '很多人第一步就错了，看看你有没有中招。',
      '花一百块，能把出租屋变成什么样？',
      '本地人不会告诉你的小路，今天带你走一遍。',
      '三十岁以后我才明白，慢一点反而更快。',
      '看到最后，你一定会想重新看一遍开头。',
      '今天不讲道理，只讲一个真实的小故事。',
      '把手机横过来，接下来的十秒请戴上耳机。',
      '这是我今年最不后悔的一个决定。',
      '一个动作，让你的照片立刻有电影感。',
    ),
  },
  healing: {
    title: '治愈语录',
    symbol: 'note',
    list: texts(
      '日子是一碗热汤，慢慢喝，总会暖起来。',
      '今天的云很好看，替忙碌的你多看了一眼。',
      '不必事事有回音，山谷也有想安静的时候。',
      '把灯留给晚归的人，把好梦留给自己。',
      '走得慢没关系，路边的花正好开着。',
    ),
  },
  selling: {
    title: '带货话术',
    symbol: 'bag',
    list: texts(
      '自己用了半年才敢推荐，优点缺点今天都说清楚。',
      '不用买贵的，够用、耐用、好打理就是好东西。',
      '拿不准尺码的朋友，把身高体重打在评论区，我一个个回。',
      '家里已经有的就别囤了，正好缺的可以看看这一款。',
    ),
  },
  endings: {
    title: '结尾金句',
    symbol: 'star',
    list: texts(
      '今天就到这里，愿你也有一个好天气。',
      '你还想看我去哪里？评论区告诉我。',
      '先收藏起来，总有一天用得上。',
      '故事还没讲完，我们下一集见。',
    ),
  },
} satisfies Record<string, Collection>;

type Cid = keyof typeof collections;
/**
 * `Object.keys` is typed as string[], hence the cast. None of the keys looks like an integer, so
 * they come back in the order written above.
 */
const cids = Object.keys(collections) as Cid[];

export function collectionOf(cid: unknown) {
  // Searching the known names narrows the unknown value to a `Cid` and also rules out inherited
  // names such as 'toString', which direct indexing would accept. Without a match the function
  // returns undefined.
  const known = cids.find((name) => name === cid);
  const list: object[] | undefined = known && collections[known].list;
  return (
    list && {
      list,
      tag_list: [pill('每周更新', 0), pill('编辑精选', 1), pill(`共 ${list.length} 条`, 3)],
    }
  );
}

/** Returns a tile that opens a collection. */
export function entrance(cid: Cid) {
  // The annotation widens the union of list types, so that `cover_url` and `text` can be read from
  // any collection's first item.
  const { title, symbol, list }: Collection = collections[cid];
  const tone = `${cids.indexOf(cid)}`;
  // Text collections have no cover, so one is drawn from the title. An empty list would take the
  // same path.
  const cover_url = list[0]?.cover_url ?? picture('quoteCover', { text: title, tone });
  // The collection's screen also uses the cover as a blurred background, so it must not contain
  // text.
  const source_url = list[0]?.cover_url ?? picture('squareCover', { clip: 'lesson' });
  // Only the first item is checked, so a list must not mix texts and media. Packages have no
  // `text` and open the general collection screen.
  const page = list[0]?.text ? 'MediaSourceTextDetail' : 'MediaSourceCidPage';
  return {
    title,
    cover_url,
    image_url: picture('symbol', { symbol, tone }),
    dp_actions: openPage(page, { media_param: { cid, title, source_url } }),
  };
}

/**
 * Reuses the action of `entrance`, so the banner and the icon of a collection open the same screen
 * with the same parameters.
 */
const banner = (cid: Cid, note: string, tone: number, clip: ClipName, second: ClipName) => ({
  image_url: picture('smallPromotion', {
    text: collections[cid].title,
    symbol: collections[cid].symbol,
    note,
    tone: `${tone}`,
    clip,
    second,
  }),
  dp_actions: entrance(cid).dp_actions,
});

/**
 * Shows at most eight items; the button for more opens the full collection. For 'nature' these are
 * its four videos and four first shots. `is_big` goes onto copies because other sections share the
 * same item objects. An empty tag becomes null instead of an empty pill.
 */
const section = (cid: Cid, { is_big = false, tag = '' } = {}) => ({
  title: collections[cid].title,
  tag_list: tag ? [pill(tag, 1)] : null,
  more_btn_dp_actions: entrance(cid).dp_actions,
  item_list: collections[cid].list.slice(0, 8).map((item) => ({ ...item, is_big })),
});

/**
 * Lists tiles that open the four text collections, not the texts themselves. Two tabs share this
 * object, so changing it affects both.
 */
const copywriting = {
  title: '文案灵感',
  item_list: (['openings', 'healing', 'selling', 'endings'] as const).map((cid) => ({
    ...entrance(cid),
    is_big: true,
  })),
};

export const libraryTabs = [
  {
    tab_id: 'featured',
    tab_title: '精选',
    top_info: {
      banner_item_list: [
        banner('vip-all', '整套打包带走', 4, 'beach', 'tram'),
        banner('nature', '山海都在这里', 3, 'lake', 'camping'),
      ],
      icon_item_list: cids.map(entrance),
    },
    recommend_list: [
      section('videos', { is_big: true, tag: '本周热门' }),
      section('music'),
      section('images'),
      copywriting,
    ],
  },
  {
    tab_id: 'video',
    tab_title: '视频',
    recommend_list: [
      section('videos', { is_big: true }),
      section('nature'),
      section('city'),
      section('food'),
    ],
  },
  {
    tab_id: 'image',
    tab_title: '图片',
    top_info: null,
    recommend_list: [section('images', { is_big: true, tag: '可做封面' })],
  },
  {
    tab_id: 'audio',
    tab_title: '音频',
    recommend_list: [section('music', { tag: '新歌上架' }), section('effects')],
  },
  { tab_id: 'text', tab_title: '文案', recommend_list: [copywriting] },
  {
    tab_id: 'package',
    tab_title: '素材包',
    recommend_list: [section('vip-all', { is_big: true, tag: '限时领取' })],
  },
];
