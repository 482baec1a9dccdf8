/*
 * Generates sample prompts for pictures and for texts from small tables. Picture prompts cross
 * every style with every subject, which gives 3 × 11 = 33 entries; text prompts put a role and a
 * task into one fixed sentence. Ids, view counts and the optional fields are calculated from an
 * entry's position, so the results are the same on each run and shift when rows are inserted.
 */
import type { ClipName } from '../../scenes/clips.ts';
import { drawings } from '../pictures/drawings.ts';
import { picture } from '../pictures/picture.ts';

/**
 * `scene` becomes the first sentence of the prompt and must not end with a full stop, because the
 * template adds one.
 */
const subjects: [clip: ClipName, name: string, scene: string, category: string][] = [
  ['beach', '夏日海岸', '正午的海滩，远处是蓝绿渐变的海面', 'short_video'],
  ['kitten', '橘猫肖像', '一只橘猫端坐着望向镜头，暖色的室内', 'portrait'],
  ['lake', '雪山湖泊', '雪山倒映在平静的湖面上，岸边有松林', 'poster'],
  ['coffee', '拿铁新品', '一杯带拉花的拿铁，午后的光落在桌面上', 'ecommerce'],
  ['tram', '夜行电车', '亮着灯的电车驶过夜晚的街道', 'architecture'],
  ['noodles', '家常汤面', '一碗冒着热气的番茄鸡蛋面', 'ad_creative'],
  ['camping', '林间营地', '山脚下的帐篷，四周是安静的树林', 'community'],
  ['radio', '复古电台', '桌上的老式收音机，灯光柔和', 'render_3d'],
  ['lesson', '桌面工作台', '整洁的书桌上放着一台打开的电脑', 'ui_mockup'],
  ['pottery', '陶艺工坊', '转盘上正在成形的陶罐，朴素的工作室', 'character_design'],
  ['harbour', '清晨港口', '日出时分的港口，小船停在水面上', 'comparison'],
];

/**
 * The position of a style is also the `shot` of its preview picture, so reordering the rows
 * changes which picture goes with which style.
 */
const styles = [
  ['扁平插画', '几何色块，不描边，配色明快，画面上方留白放标题'],
  ['绘本风封面，适合治愈系短视频', '柔和的色调，圆润的造型，主体居中，安静温暖'],
  ['极简特写', '镜头贴近主体，背景干净，只用三到四种颜色'],
] as const;

/**
 * The cycle of four does not divide the eleven subjects, so a subject changes shape between
 * styles: beach gets positions 0, 11 and 22, hence tall, wide and tall.
 */
const shapes = ['tallCover', 'squareCover', 'tallCover', 'wideCover'] as const;

export const imagePrompts = styles.flatMap(([style, manner], shot) =>
  subjects.map(([clip, name, scene, category], index) => {
    // A running number across all styles: the second style's first subject is 1 * 11 + 0 = 11. The
    // id is one higher.
    const number = shot * subjects.length + index;
    const shape = shapes[number % shapes.length]!;
    // The size comes from the drawing itself, so the stated width and height match the shape that
    // is requested below.
    const { width, height } = drawings[shape];
    return {
      id: number + 1,
      title: `${name}：${style}`,
      prompt: `${scene}。${manner}。高清，细节清晰，画面中不要出现文字和水印。`,
      category,
      tags: [name, style.slice(0, 4)],
      models: [number % 2 ? 'nano-banana' : 'gpt-image-2'],
      source_author: number % 3 ? '山海图志' : null,
      view_num: Math.round(52_000 / (number + 1)),
      preview_images: [{ url: picture(shape, { clip, shot: `${shot}` }), width, height }],
    };
  }),
);

/**
 * Square brackets mark what the user has to fill in. `task` follows 请 and precedes a full stop in
 * the finished prompt, so it is worded as a request without final punctuation. `tags` is separated
 * by spaces.
 */
const roles: [category: string, title: string, role: string, task: string, tags: string][] = [
  [
    'write',
    '一分钟口播稿',
    '短视频编导',
    '围绕[主题]写一篇一分钟的口播稿：前三秒抛出问题，中间给三个要点，结尾引导评论。句子要短，读起来像聊天',
    '口播 脚本',
  ],
  [
    'write',
    '十个让人想点开的标题',
    '内容编辑',
    '为[内容简介]写十个标题，每个不超过二十字，不夸大，不用感叹号',
    '标题',
  ],
  [
    'article',
    '把零散笔记整理成一篇有条理的长文',
    '专栏作者',
    '把[笔记]整理成文章。先列提纲，再逐段展开；保留原有的事实和数字，缺少依据的地方标出来，不要自行编造。每段开头用一句话点明要点，段与段之间自然过渡，最后用三句话总结全文，并给出两个可以继续深挖的方向',
    '长文 整理',
  ],
  [
    'comments',
    '探店点评',
    '美食博主',
    '根据[店名]和[体验]写一段探店点评，说清口味、价格、环境和一个不足',
    '探店 美食',
  ],
  [
    'living',
    '周末出行计划',
    '旅行规划师',
    '为[城市]安排两天行程，预算[金额]，标出适合拍摄的时间和机位',
    '旅行 攻略',
  ],
  [
    'language',
    '字幕翻译成地道英文',
    '字幕译者',
    '把[字幕]译成口语化的英文，每行不超过四十个字符，保留原有的分行',
    '翻译 字幕',
  ],
  [
    'interesting',
    '把冷知识讲给小朋友',
    '科普作者',
    '用一个生活里的比喻解释[概念]，让八岁的孩子也能听懂',
    '科普',
  ],
  [
    'company',
    '商品卖点提炼',
    '电商运营',
    '从[商品资料]中提炼三个卖点，各配一个使用场景，不使用绝对化的用语',
    '带货 卖点',
  ],
  [
    'speech',
    '直播开场白',
    '直播主持人',
    '为[直播主题]写三十秒的开场白，介绍今天的内容和时间安排',
    '直播',
  ],
  [
    'social',
    '高情商回复评论',
    '社群运营',
    '针对[评论]写三种回复：真诚的、幽默的、简短的',
    '互动 评论',
  ],
  [
    'professional',
    '一周选题表',
    '账号策划',
    '为[账号定位]排出七天的选题，写明形式、时长和开头的第一句话。选题之间要有联系，至少有两条可以做成系列；再为每一条注明需要准备的道具、场地和大致的拍摄时间，方便集中在一天里拍完。最后指出哪一条最值得优先尝试，并说明理由',
    '选题 计划',
  ],
  [
    'music',
    '给画面挑配乐',
    '音乐编辑',
    '根据[画面描述]推荐三种配乐风格，说明节奏、乐器和切入点',
    '配乐',
  ],
  [
    'seo',
    '话题标签建议',
    '搜索优化顾问',
    '为[视频内容]给出十个话题标签，按热门、精准、长尾分组',
    '标签 搜索',
  ],
  ['text', '删掉废话', '文字编辑', '把[文案]缩短一半，意思不变，保留最有画面感的句子', ''],
  [
    'pedagogy',
    '知识点小测验',
    '老师',
    '就[知识点]出五道选择题，由易到难，附答案和解析',
    '教育 测验',
  ],
  ['mind', '从反方看问题', '辩论教练', '找出[观点]最有力的三条反驳，再帮我逐一回应', '思辨'],
];

/**
 * Every third entry, starting with the first, has a description; the others have null. Empty tags
 * need their own case, since splitting '' would give a list with one empty tag. View counts fall
 * from 38000 to 19000 and 12667.
 */
export const textPrompts = roles.map(([category, title, role, task, tags], index) => ({
  id: index + 1,
  category,
  title,
  prompt_lang: 'zh',
  prompt: `你是一位经验丰富的${role}。请${task}。`,
  prompt_description: index % 3 ? null : `让 AI 以${role}的身份帮你完成初稿。`,
  tags: tags ? tags.split(' ') : null,
  view_num: Math.round(38_000 / (index + 1)),
}));
