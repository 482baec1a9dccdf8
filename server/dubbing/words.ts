/**
 * Holds small word lists for the script editor's lookups and spells out numbers in Chinese.
 * Lookups without a match return an empty list, and text that isn't a plain number is read digit
 * by digit.
 */
const readings = `
行 xing2 hang2|长 chang2 zhang3|重 zhong4 chong2|乐 le4 yue4|还 hai2 huan2|都 dou1 du1|得 de2 de5 dei3
地 di4 de5|了 le5 liao3|着 zhe5 zhao2 zhuo2|好 hao3 hao4|为 wei2 wei4|发 fa1 fa4|数 shu4 shu3|觉 jue2 jiao4
调 tiao2 diao4|传 chuan2 zhuan4|便 bian4 pian2|朝 chao2 zhao1|藏 cang2 zang4|差 cha4 cha1 chai1|当 dang1 dang4
教 jiao4 jiao1|空 kong1 kong4|少 shao3 shao4|种 zhong3 zhong4|只 zhi3 zhi1|转 zhuan3 zhuan4|会 hui4 kuai4
和 he2 he4 huo2 hu2|看 kan4 kan1|难 nan2 nan4|分 fen1 fen4|间 jian1 jian4|量 liang4 liang2|省 sheng3 xing3
中 zhong1 zhong4|没 mei2 mo4|要 yao4 yao1|应 ying1 ying4|的 de5 di2 di4|大 da4 dai4|说 shuo1 shui4`;

const tones = new Map(
  readings
    .trim()
    .split(/[|\n]/)
    .map((row) => [row[0]!, row.slice(2).split(' ')]),
);

/**
 * The Set lists a repeated character once, at its first position.
 */
export const wordTonesOf = (text: string) =>
  [...new Set(text)].flatMap((w) => (tones.has(w) ? [{ w, t: tones.get(w) }] : []));

const synonymGroups = [
  '好看 漂亮 美丽 精致 养眼 惊艳',
  '好吃 美味 可口 鲜美 下饭',
  '喜欢 喜爱 钟爱 偏爱 热爱 中意',
  '开心 高兴 快乐 愉快 欢喜 欣喜',
  '非常 十分 特别 格外 相当 极其',
  '简单 容易 轻松 省事 方便',
  '今天 今日 当天 这天',
  '大家 各位 朋友们 家人们',
  '分享 推荐 介绍 安利',
  '方法 办法 技巧 窍门 妙招',
  '马上 立刻 立即 赶紧 即刻',
  '重要 关键 要紧 首要',
  '便宜 实惠 划算 平价',
  '开始 开启 启动 着手',
  '你好 您好 大家好 哈喽',
].map((group) => group.split(' '));

export const synonymsOf = (word: string): string[] =>
  synonymGroups.find((group) => group.includes(word))?.filter((other) => other !== word) ?? [];

/**
 * The digit is an index into the string, so the replacement for 1 must be a single character.
 */
const byDigit = (text: string, one = '一') =>
  text.replace(/\d/g, (digit) => `零${one}二三四五六七八九`[Number(digit)]!).replace('.', '点');

/**
 * Must stay in descending order, because asQuantity takes the first unit that fits.
 */
const units: [value: bigint, name: string][] = [
  [100_000_000n, '亿'],
  [10_000n, '万'],
  [1000n, '千'],
  [100n, '百'],
  [10n, '十'],
];

/**
 * Splits at the largest unit and recurses on both sides. For 1005 the rest 5 is below 100, so a 零
 * marks the gap: 一千零五.
 */
function asQuantity(number: bigint): string {
  const [unit, name] = units.find(([value]) => number >= value) ?? [];
  if (!unit) return byDigit(String(number));
  const rest = number % unit;
  const gap = rest < unit / 10n ? '零' : '';
  return asQuantity(number / unit) + name + (rest ? gap + asQuantity(rest) : '');
}

export function readNumber(text: string) {
  const [, whole, fraction] = /^(\d{1,16})(?:\.(\d*))?$/.exec(text) ?? [];
  // Only a leading 一十 is shortened: 12 becomes 十二, but 112 stays 一百一十二.
  const quantity = whole && asQuantity(BigInt(whole)).replace(/^一十/, '十');
  return {
    sequential: byDigit(text),
    telephone: byDigit(text, '幺'),
    numerical: quantity ? quantity + (fraction ? byDigit(`.${fraction}`) : '') : byDigit(text),
  };
}
