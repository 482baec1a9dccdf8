/*
 * Expands a compact table of voices into full catalogue entries, then sorts them into groups and
 * provides the text for searching them. Most optional features of an entry, such as emotions, tags
 * and sample rates, depend on its position in the table, so that the lists contain a mix of
 * present, empty and null values. The topic links a voice to its tag, its group and its search
 * words.
 */
import { address } from '../host/address.ts';
import { picture } from '../pictures/picture.ts';

/**
 * The keys serve as group ids and the values as titles and search words. A new topic also needs an
 * entry in `tags`, which is indexed by the same keys.
 */
const topics = {
  film: '影视解说',
  story: '情感故事',
  sales: '带货广告',
  life: '生活日常',
  learn: '知识科普',
  kids: '童声动漫',
};

/**
 * Derived from the keys, so a misspelt topic in `rows` doesn't compile.
 */
export type Topic = keyof typeof topics;

/**
 * The order is the popularity, and it also determines the ids, faces and features: a row inserted
 * in the middle changes those of the rows after it, so append new ones. Leaving out `isMale` means
 * a female voice. A name that starts with 老 gets an old face.
 */
const rows: [id: string, name: string, des: string, topic: Topic, isMale?: true][] = [
  ['yunxi', '云溪', '温柔知性，适合情感文案', 'story'],
  ['dazhuang', '大壮', '憨厚接地气，适合美食探店', 'life', true],
  ['zhixia', '知夏', '清亮活泼，适合好物分享', 'sales'],
  ['lubai', '陆白', '沉稳磁性，适合影视解说', 'film', true],
  ['xiaotang', '小棠', '甜美自然，适合日常记录', 'life'],
  ['laozhou', '老周', '醇厚有故事，适合历史讲述', 'learn', true],
  ['tangdou', '糖豆', '奶声奶气，适合萌宠配音和睡前故事', 'kids'],
  ['guyan', '顾言', '低沉克制，适合悬疑短剧', 'film', true],
  ['wanqing', '晚晴', '轻声细语，适合深夜电台', 'story'],
  ['ahao', '阿豪', '热情有冲劲，适合直播切片和门店促销', 'sales', true],
  ['suhe', '苏禾', '条理清楚，适合课程讲解', 'learn'],
  ['tiedan', '铁蛋', '调皮机灵，适合搞笑段子', 'kids', true],
  ['linlan', '林岚', '干练利落，适合剧情速看', 'film'],
  ['jiangchuan', '江川', '干净的少年感，适合青春故事', 'story', true],
  ['mili', '米粒', '元气满满，适合美妆种草', 'sales'],
  ['afu', '阿福', '慢悠悠的烟火气，适合乡村生活', 'life', true],
  ['wenzhu', '文竹', '端庄大方，适合新闻资讯', 'learn'],
  ['qinfeng', '秦风', '大气浑厚，适合纪录片和宣传片', 'film', true],
  ['qingning', '青柠', '清新治愈，适合旅行随笔', 'life'],
  ['moyuan', '墨远', '从容儒雅，适合诗词朗诵', 'story', true],
  ['tuanzi', '团子', '软萌可爱，适合绘本故事', 'kids'],
  ['dapeng', '大鹏', '语速快、节奏强，适合体育和游戏解说', 'film', true],
  ['yaqin', '雅琴', '亲切可信，适合母婴家居', 'sales'],
  ['laoqi', '老齐', '说书人腔调，适合民间故事', 'story', true],
  ['anran', '安然', '平和舒缓，适合健康养生', 'learn'],
  ['xiaobei', '小北', '阳光随性，适合校园日常', 'life', true],
  ['ruoxue', '若雪', '清冷空灵，适合古风剧情', 'film'],
  ['chengyu', '程宇', '专业沉着，适合数码和汽车测评', 'sales', true],
  ['lele', '乐乐', '天真爽朗，适合儿歌童谣', 'kids'],
  ['boshi', '方博士', '深入浅出，适合科学冷知识', 'learn', true],
  ['nuannuan', '暖暖', '像朋友在耳边聊天，适合治愈语录', 'story'],
  ['hanye', '寒夜', '沙哑神秘，适合惊悚片解说', 'film', true],
  ['coco', '可可', '时髦俏皮，适合穿搭分享', 'sales'],
  ['ershu', '二叔', '幽默唠嗑，适合钓鱼和户外', 'life', true],
  ['shuyao', '书瑶', '娓娓道来，适合读书分享', 'learn'],
  ['xiaohu', '小虎', '虎头虎脑，适合动画角色', 'kids', true],
  ['meiyi', '梅姨', '热心爽快，适合家常菜教程', 'life'],
  ['zimo', '子墨', '温润深情，适合小说推文', 'story', true],
  ['hongdou', '红豆', '张力十足，适合短剧女主', 'film'],
  ['jinbao', '金宝', '嗓门亮堂，适合街头叫卖', 'sales', true],
];

/**
 * The order matters, because a voice gets the first few of these: a count of 3 gives calm, happy
 * and gentle.
 */
const emotions = { calm: '平静', happy: '开心', gentle: '温柔', sad: '伤感', angry: '生气' };
const tags = {
  film: '解说',
  story: '情感',
  sales: '带货',
  life: '日常',
  learn: '科普',
  kids: '童声',
};
/** Numbers of emotions, used in turn for the voices. */
const emotionCounts = [4, 0, 5, 0, 3, 1];

/**
 * Without an emotion, the address ends in `-default.mp3`, for example `/voices/yunxi-default.mp3`.
 */
const sampleOf = (voiceId: string, emotionId = 'default') =>
  `${address}/voices/${voiceId}-${emotionId}.mp3`;

/**
 * Turns the number and both flags into strings for `picture`. The catalogue passes `index + (index
 * >> 1)`, which gives 0, 1, 3, 4, 6, 7 and so on, so no two of its voices share a number.
 */
export const faceOf = (number: number, isMale = false, isOld = false) =>
  picture('face', { number: `${number}`, male: isMale ? '1' : '', old: isOld ? '1' : '' });

const tag = (text: string) => picture('voiceTag', { text });

/** Entries for lists of voices, with the most popular first. */
export const voices = rows.map(([voice_id, voice_name, voice_des, topic, isMale], index) => ({
  id: index + 1,
  isMale,
  topic,
  demo_url: sampleOf(voice_id),
  voice_info: {
    voice_id,
    voice_name,
    voice_des,
    voice_type: 'peiyin',
    voice_avatar: faceOf(index + (index >> 1), isMale, voice_name.startsWith('老')),
    voice_head_tag_icon: index < 3 ? picture('badge', { text: '热门' }) : null,
    tag_list: index % 9 === 8 ? null : [[tag(tags[topic]), tag('多情绪')], [tag(tags[topic])]],
    emotion_list: Object.entries(emotions)
      .slice(0, emotionCounts[index % emotionCounts.length])
      .map(([emotion_id, emotion_title]) => ({
        emotion_id,
        emotion_title,
        emotion_icon: picture('emotion', { id: emotion_id }),
        demo_url: sampleOf(voice_id, emotion_id),
      })),
    support_srt: index % 3 < 2,
    support_narration_mode: !!isMale,
    sample_rate_list: [{ rate: 24000 }, ...(index % 4 < 3 ? [{ rate: 48000 }] : [])],
  },
}));

/**
 * Inferred from the entries, so a field added to them appears here too.
 */
export type Voice = (typeof voices)[number];

/**
 * Keeps the order of the keys in `topics`, which is thus the order of the groups.
 */
export const topicGroups = Object.entries(topics).map(([group_id, title]) => ({ group_id, title }));

/** Groups of the voice catalogue. */
export const voicesByGroup: Record<string, Voice[] | undefined> = {
  hot: voices.slice(0, 24),
  female: voices.filter(({ isMale }) => !isMale),
  male: voices.filter(({ isMale }) => isMale),
  ...Object.fromEntries(
    topicGroups.map(({ group_id }) => [group_id, voices.filter(({ topic }) => topic === group_id)]),
  ),
};

/**
 * The ids of groups without a `group_type` are keys of `voicesByGroup`. The favorite, clone and
 * template groups have no list there, so looking them up gives `undefined`.
 */
export const voiceGroups = [
  { group_id: 'hot', title: '热门推荐' },
  { group_id: 'favorite', title: '我的收藏', group_type: 'favorite' },
  { group_id: 'clone', title: '我的克隆', group_type: 'clone' },
  { group_id: 'template', title: '配音模板', group_type: 'template' },
  { group_id: 'female', title: '女声' },
  { group_id: 'male', title: '男声' },
  ...topicGroups,
];

/** Returns the text in which a search looks for keywords. */
export const wordsOf = ({ voice_info, topic, isMale }: Voice): string =>
  [voice_info.voice_name, voice_info.voice_des, topics[topic], isMale ? '男声' : '女声'].join(' ');
