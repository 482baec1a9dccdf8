/**
 * Defines writing tools that fill templates or shorten the given text. `features` describes the
 * form of a tool: each entry of its module_list has a server_key, and `write` reads the setting of
 * that name. Settings are strings or missing, so each `write` converts them and chooses its own
 * default.
 */
type Settings = Record<string, string | undefined>;

interface TextTool {
  name: string;
  features: object;
  write(content: string, settings: Settings): { content: string; content_type?: string };
}

/**
 * The order counts, because `write` picks the ending by index while the form lists the keys: tone
 * `2` is 幽默 and gives 笑着学会.
 */
const tones = {
  亲切: '分享给你',
  专业: '一篇讲透',
  幽默: '笑着学会',
  悬念: '看到最后才明白',
  文艺: '慢慢说给你听',
};
/**
 * Each `#` is replaced with the topic. The length of this list is also the highest count that the
 * form offers.
 */
const patterns = [
  '关于#，这几点先知道',
  '第一次尝试#',
  '#的三个小窍门',
  '原来#可以这么简单',
  '#避坑清单',
  '一分钟看懂#',
  '我的#日记',
  '把#做好的秘诀',
];

/** Writing tools whose form is configured by the server, keyed by id. */
export const textTools: Record<string, TextTool | undefined> = {
  text_create_title: {
    name: '标题生成',
    features: {
      des: '写下视频的主题，一次得到多个标题',
      place_holder: '例如：周末露营',
      module_list: [
        {
          model_id: 'slide_model',
          server_key: 'count',
          title: '标题数量',
          min: 1,
          max: patterns.length,
        },
        {
          model_id: 'single_select_model',
          server_key: 'tone',
          title: '语气',
          item_list: Object.keys(tones),
        },
        {
          model_id: 'input_model',
          server_key: 'audience',
          title: '目标人群',
          place_holder: '例如：新手',
          des: '选填',
        },
        { model_id: 'switch_model', server_key: 'emoji', title: '加上表情' },
      ],
    },
    write(content, { count, tone, audience, emoji }) {
      const topic = content.slice(0, 20);
      // A missing or non-numeric tone falls back to the first one. The switch arrives as text, so
      // it is compared with `true` as a string.
      const ending = `，${Object.values(tones)[Number(tone) || 0]}${emoji === 'true' ? ' ✨' : ''}`;
      const titles = patterns
        .slice(0, Number(count) || 3)
        .map(
          (pattern, index) => `${index + 1}. ${pattern.split('#').join(`**${topic}**`)}${ending}`,
        );
      return {
        content: [`## ${audience ? `写给${audience}的` : '推荐'}标题`, ...titles].join('\n'),
        content_type: 'markdown',
      };
    },
  },
  text_create_script: {
    name: '脚本生成',
    features: {
      des: '写下主题，得到一份可以照着拍的脚本',
      place_holder: '例如：十分钟早餐',
      module_list: [
        {
          model_id: 'tab_select_model',
          server_key: 'length',
          title: '时长',
          item_list: ['15秒', '30秒', '60秒'],
        },
      ],
    },
    write(topic, { length }) {
      // `length` is the index of the tab: 0, 1 and 2 give 15, 30 and 60 seconds. The tabs must
      // keep doubling for this to fit their labels.
      const seconds = 15 * 2 ** Number(length ?? 0);
      const lines = [
        `## ${topic}`,
        `- **开头（0–3秒）** 你知道${topic}的诀窍吗？`,
        `- **正文（3–${seconds - 3}秒）** 先亮出成果，再分三步演示。`,
        `- **结尾（${seconds - 3}–${seconds}秒）** 记得收藏，下次照着做。`,
      ];
      return { content: lines.join('\n'), content_type: 'markdown' };
    },
  },
  text_create_note: {
    name: '种草笔记',
    features: { des: '写下想推荐的东西', module_list: null },
    write: (topic) => ({
      content: `最近被问得最多的就是${topic}！\n用了一个月，省心又耐看，细节也经得起推敲。\n还在犹豫的话，可以先从基础款试起。`,
    }),
  },
  text_create_summary: {
    name: '内容总结',
    features: { des: '粘贴一段长文，提炼出要点', place_holder: '粘贴要总结的内容' },
    write(content) {
      // 今天很累，但值得。明天见！ gives the points 今天很累 and 明天见: the text is split at sentence marks, empty
      // pieces are dropped, and each point ends at its first comma.
      const points = content
        .split(/[。！？\n]+/)
        .filter(Boolean)
        .slice(0, 5);
      return {
        content: ['## 要点', ...points.map((point) => `- ${point.split('，')[0]}`)].join('\n'),
        content_type: 'markdown',
      };
    },
  },
};
