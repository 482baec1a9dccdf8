/*
 * Produces the output of the AI tools from sample texts, without calling a model. `rewrite` and
 * `translation` can use the given text, and `guide` uses its length; the others return the same
 * result for any source.
 */
import { speakerSummaries, topics, translatedOpenings } from '../samples/transcript.ts';

interface Source {
  text: string;
  seconds: number;
  /** Target language of a translation. */
  language?: string;
}

const SYNONYMS: Record<string, string> = {
  大家好: '各位朋友好',
  聊聊: '来说一说',
  其实: '说到底，',
  我的习惯是: '我一般会',
  就够了: '就很好',
  最后: '收尾时',
};

const keywords = ['美食短视频', '手机拍摄', '前三秒', '侧光', '现场声'];
const overview = `三位创作者分享了新手也能照着做的拍摄方法：${topics.map(({ point }) => point).join('；')}。他们一致认为，想清楚讲什么比设备更重要。`;
const said = ({ lines }: (typeof topics)[number]) => lines.map(([, text]) => text).join('');

/** Generates the output of each AI tool, keyed by task type. */
export const generators: Record<string, (source: Source) => unknown> = {
  // Replaces in a single pass, so that an inserted synonym is never replaced again.
  rewrite: ({ text }) =>
    text.replace(new RegExp(Object.keys(SYNONYMS).join('|'), 'g'), (word) => SYNONYMS[word]!),
  summary: () =>
    `## 内容概览\n${overview}\n\n## 要点\n${topics.map(({ name, point }, index) => `${index + 1}. **${name}**：${point}`).join('\n\n')}\n\n> 先想好讲什么，再拿起手机。`,
  // For `zh` the text is returned as it is. A language without a sample gets the English lines of
  // the topics.
  translation: ({ text, language = 'en' }) =>
    (language === 'zh' ? text : translatedOpenings.get(language)) ??
    topics.map(({ lines }) => lines.map(([, , english]) => english).join(' ')).join('\n\n'),
  mindmap: () =>
    `# 美食短视频\n${topics.map(({ name, point }) => `## ${name}\n- ${point.replaceAll('，', '\n- ')}`).join('\n')}`,
  // Chapters are spread evenly, in milliseconds: with 4 topics and 120 seconds, the second one
  // starts at 30000.
  guide: ({ seconds }) => ({
    keywords_list: keywords,
    summary: overview,
    chapter_overview: topics.map((topic, index) => ({
      chapter_time: Math.round((index * seconds * 1000) / topics.length),
      chapter_name: topic.name,
      chapter_content: said(topic),
    })),
  }),
  speech_summary: () => speakerSummaries.map((summary, index) => ({ spk: index + 1, summary })),
};
