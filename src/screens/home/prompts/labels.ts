/**
 * Maps the keys of prompt models, prompt categories and languages to display text. The values are
 * typed as possibly undefined, so the compiler makes whoever looks up a key handle one that isn't
 * listed. The order in which the keys are written matters, because the tabs follow it.
 */
type Labels = Record<string, string | undefined>;

/** Models with a tab of their own, in front of the categories. */
const imagePromptModelLabels: Labels = {
  'gpt-image-2': 'GPT Image 2',
  'nano-banana': 'Nano Banana',
};

/**
 * Object.hasOwn ignores inherited names, so a key such as 'toString' isn't taken for a model, as
 * it would be with the in operator.
 */
export const isModelTabKey = (key: string): boolean => Object.hasOwn(imagePromptModelLabels, key);

/** Ordered like the tabs. */
export const imagePromptCategoryLabels: Labels = {
  portrait: '人像摄影',
  poster: '海报插画',
  ui_mockup: 'UI/社媒',
  character_design: '角色设定',
  ad_creative: '广告创意',
  ecommerce: '电商商品',
  render_3d: '3D渲染',
  architecture: '建筑空间',
  short_video: '短视频',
  comparison: '对比案例',
  community: '社区灵感',
};

/**
 * Spreading keeps the order of insertion, so the two models come first and 'portrait' is third.
 */
export const imagePromptTabLabels: Labels = {
  ...imagePromptModelLabels,
  ...imagePromptCategoryLabels,
};

/** Ordered like the tabs. */
export const textPromptCategoryLabels: Labels = {
  write: '写作辅助',
  article: '文章/报告',
  code: 'IT/编程',
  ai: 'AI',
  living: '生活质量',
  interesting: '趣味科普',
  life: '生活百科',
  social: '心理/社交',
  philosophy: '哲学/宗教',
  mind: '思维训练',
  pedagogy: '教育/学生',
  academic: '学术/教师',
  games: '趣味游戏',
  professional: '效率工具',
  music: '音乐艺术',
  finance: '金融顾问',
  doctor: '医疗健康',
  seo: 'SEO',
  company: '企业职能',
  text: '文本/词语',
  comments: '点评/评鉴',
  speech: '辩论/演讲',
  language: '语言/翻译',
  interpreter: '终端/解释器',
  tool: '工具',
};

export const languageLabels: Labels = { zh: '中文', en: 'English', ja: '日本語', ko: '한국어' };
