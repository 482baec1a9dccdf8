// Generates posts from templates. A real model varies the shape of its output, so the shapes take
// turns.

type Shape = (texts: string[]) => unknown;

const list: Shape = (texts) => texts;
const items: Shape = (texts) => ({ items: texts.map((text) => ({ text })) });
const lines: Shape = (texts) => texts.join('\n');
const paragraphs: Shape = (texts) => texts.join('\n\n');
/**
 * Keys count from 1, so two texts become an object with the keys 1 and 2.
 */
const numbered: Shape = (texts) =>
  Object.fromEntries(texts.map((text, index) => [index + 1, text]));
/**
 * Needs exactly three texts, like the body in productCopy; further ones would be dropped. It mixes
 * a plain string, an object and an array in one result.
 */
const named: Shape = ([opening, points, ending]) => ({
  开场: opening,
  卖点: { text: points },
  结尾: [ending],
});
const wrapped =
  (shape: Shape): Shape =>
  (texts) => ({ text: shape(texts) });

/**
 * Shared by both exported functions. Each raises it once before shaping, so that all fields of one
 * post see the same turn.
 */
let turn = 0;
/**
 * The turn modulo the number of shapes picks one. In productCopy, turn 5 gives `lines` for the
 * titles (5 % 4 = 1), `paragraphs` for the body (5 % 5 = 0) and `items` for the topics (5 % 3 =
 * 2).
 */
const shaped = (texts: string[], shapes: Shape[]) => shapes[turn % shapes.length]!(texts);

const topics =
  '好物分享 种草 自用推荐 平价好物 生活好物 开箱 回购清单 提升幸福感 送礼指南 新品测评 宝藏小店 今日份快乐'
    .split(' ')
    .map((topic) => `#${topic}`);

export function productCopy(note: string) {
  turn++;
  // Takes the note up to the first space, comma or 、 and at most 12 characters of it: 保温杯，大容量
  // gives 保温杯. An empty note, or one that starts with a separator, gives the fallback.
  const thing = note.split(/[\s,，。、]/)[0]!.slice(0, 12) || '这件好物';
  const titles = [
    `用了一个月，${thing}真的回不去了`,
    `${thing}｜被问了八百遍的链接来了`,
    `后悔没早点买！${thing}的三个惊喜`,
    `百元预算也能买到的质感：${thing}真实测评，优点缺点一次说清楚`,
    `送礼不踩雷，选${thing}就对了`,
  ];
  const body = [
    `最近被问得最多的就是**${thing}**，今天认真聊聊这一个月的使用感受。`,
    '**三个让我留下它的理由**\n- 做工扎实，细节经得起看\n- 上手简单，不用翻说明书\n- 价格友好，自用送人都合适',
    '还在犹豫的话可以先收藏，有问题评论区见～',
  ];
  // The lists have 4, 5 and 3 shapes, so a combination only recurs after 60 turns.
  return {
    biaoti: shaped(titles, [list, lines, items, wrapped(lines)]),
    neirong: shaped(body, [paragraphs, named, list, items, wrapped(paragraphs)]),
    huati: shaped(topics, [(texts) => texts.join('，'), list, items]),
  };
}

const styles = {
  tongdian: {
    biaoti: [
      '别再乱准备了！90% 的人第一步就错了',
      '踩过的坑都在这里，看完少花冤枉钱',
      '为什么你总是手忙脚乱？',
    ],
    neirong: [
      '每次出发前都觉得准备好了，到了才发现**最要紧的没带**。',
      '照着这份清单过一遍，十分钟就能收拾妥当。',
    ],
  },
  guimi: {
    biaoti: [
      '姐妹们！这份清单我先替你们试过了',
      '偷偷告诉你，我的周末快乐秘诀',
      '答应我，一定要存下这一篇',
    ],
    neirong: [
      '宝子们，这个周末真的太治愈了！',
      '我把好用的都**整理在图里**啦，快拉上你的搭子一起去～',
    ],
  },
  zhuanye: {
    biaoti: ['新手完整指南：从准备到收尾', '三年经验总结的五条原则', '一张表看懂怎么选'],
    neirong: [
      '准备工作可以分成三步：',
      '1. 确定时间和人数\n2. 按**必需、舒适、氛围**列清单\n3. 出发前一晚逐项核对',
    ],
  },
};

export function duibiaoCopy() {
  turn++;
  const byStyle = (field: 'biaoti' | 'neirong', shapes: Shape[]) => {
    const entries = Object.entries(styles).map(([style, copy]) => [
      style,
      shaped(copy[field], shapes),
    ]);
    // Odd turns nest the styles under the field, as in biaoti.tongdian; even turns flatten them
    // into keys such as biaoti_tongdian.
    if (turn % 2) return { [field]: Object.fromEntries(entries) };
    return Object.fromEntries(entries.map(([style, value]) => [`${field}_${style}`, value]));
  };
  return {
    ...byStyle('biaoti', [list, numbered, lines, items]),
    ...byStyle('neirong', [paragraphs, numbered, list]),
  };
}
