// The server has no model. It finds words with this list, and rewrites texts with this table.

interface Entry {
  /** 1: prohibited, 2: sensitive. */
  type: number;
  /**
   * One syllable for each character, separated by spaces, because replacementsOf splits it to
   * build the shortened forms.
   */
  pinyin: string;
  /**
   * The optional spellings are passed on as they are, so a word without one has undefined there.
   */
  tongyin?: string;
  english?: string;
  emoji?: string;
  huoxingwen?: string;
  /**
   * May be empty, as for 下单.
   */
  synonyms: string[];
  /** Industry or platform to which the word is limited. */
  only?: string;
}

/**
 * The position of a word determines its id: 最好 gets 1 and 第一 gets 2, so an entry inserted in
 * between shifts the ids of those after it. Words may contain each other and are then reported
 * separately: the text 全网最低 gives a hit at 0 for itself and one at 2 for 最低. The keys also serve
 * as search patterns, so they should consist of plain characters.
 */
export const listedWords: Record<string, Entry> = {
  最好: {
    type: 1,
    pinyin: 'zui hao',
    tongyin: '醉好',
    english: 'best',
    emoji: '👍',
    huoxingwen: '朂恏',
    synonyms: ['很好', '出色', '优质'],
  },
  第一: {
    type: 1,
    pinyin: 'di yi',
    tongyin: '弟一',
    english: 'No.1',
    emoji: '🥇',
    huoxingwen: '苐①',
    synonyms: ['领先', '前列'],
  },
  全网最低: {
    type: 1,
    pinyin: 'quan wang zui di',
    tongyin: '全网醉低',
    english: 'lowest',
    synonyms: ['很实惠', '超划算'],
  },
  最低: {
    type: 1,
    pinyin: 'zui di',
    tongyin: '醉低',
    english: 'lowest',
    emoji: '⬇️',
    synonyms: ['很低', '实惠'],
  },
  顶级: {
    type: 1,
    pinyin: 'ding ji',
    tongyin: '鼎级',
    english: 'top',
    emoji: '🔝',
    huoxingwen: '頂級',
    synonyms: ['高端', '上乘'],
  },
  绝对: {
    type: 1,
    pinyin: 'jue dui',
    tongyin: '决对',
    english: 'absolutely',
    emoji: '💯',
    synonyms: ['确实', '相当'],
  },
  国家级: { type: 1, pinyin: 'guo jia ji', synonyms: ['专业级'] },
  永久: {
    type: 1,
    pinyin: 'yong jiu',
    tongyin: '永玖',
    english: 'forever',
    emoji: '♾️',
    synonyms: ['持久', '长效'],
  },
  根治: { type: 1, pinyin: 'gen zhi', english: 'cure', synonyms: ['改善', '缓解'], only: 'health' },
  美白: { type: 2, pinyin: 'mei bai', tongyin: '每白', synonyms: ['提亮'], only: 'beauty' },
  稳赚: { type: 1, pinyin: 'wen zhuan', synonyms: ['有机会'], only: 'finance' },
  赚钱: {
    type: 2,
    pinyin: 'zhuan qian',
    tongyin: '赚前',
    english: 'earn',
    emoji: '💰',
    huoxingwen: '賺銭',
    synonyms: ['增收', '有收获'],
  },
  免费: {
    type: 2,
    pinyin: 'mian fei',
    tongyin: '免废',
    english: 'free',
    emoji: '🆓',
    huoxingwen: '浼曊',
    synonyms: ['赠送', '不花钱'],
  },
  秒杀: {
    type: 2,
    pinyin: 'miao sha',
    tongyin: '秒沙',
    english: 'flash sale',
    emoji: '⚡',
    synonyms: ['限时特惠', '快闪价'],
  },
  私信: {
    type: 2,
    pinyin: 'si xin',
    tongyin: '丝信',
    english: 'DM',
    emoji: '✉️',
    synonyms: ['留言'],
  },
  下单: {
    type: 2,
    pinyin: 'xia dan',
    tongyin: '夏单',
    english: 'order',
    emoji: '🛒',
    synonyms: [],
  },
};

/**
 * Pairs are separated by white space and their two words by a colon, so 今天:今日 becomes the key 今天
 * with the value 今日. Neither separator may occur within a word, and the text must not begin or end
 * with white space, which would add an empty pair. If a word were listed twice, the later pair
 * would win. Replacement works in one direction only, from left to right.
 */
export const synonyms = Object.fromEntries(
  `今天:今日 大家:各位 非常:十分 特别:格外 喜欢:喜爱 可以:能够 但是:不过 因为:由于 所以:因此 如果:假如
  分享:介绍 推荐:安利 简单:容易 方法:办法 觉得:感觉 需要:得要 开始:着手 已经:早已 一起:一同 很多:不少
  真的:确实 好吃:美味 漂亮:好看 快速:迅速 知道:了解 时候:时刻 地方:去处 朋友:伙伴 我们:咱们 然后:接着
  这个:这一 这款:这一款 使用:运用 希望:期待 重要:关键 问题:难题 视频:短片 生活:日常 马上:立刻 最后:末了`
    .split(/\s+/)
    .map((pair) => pair.split(':') as [string, string]),
);
