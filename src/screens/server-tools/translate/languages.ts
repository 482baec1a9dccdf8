/**
 * Supplies the language names, the allowed translation pairs and the labels built from them. The
 * order of this table matters: it sets the order of the target list and the default target.
 */
const IMAGE_TRANSLATE_LANGUAGE_NAMES: Record<string, string | undefined> = {
  zh: '中文',
  en: '英语',
  ru: '俄语',
  es: '西班牙语',
  fr: '法语',
  de: '德语',
  it: '意大利语',
  nl: '荷兰语',
  pt: '葡萄牙语',
  vi: '越南语',
  tr: '土耳其语',
  ms: '马来语',
  'zh-tw': '繁体中文',
  th: '泰语',
  pl: '波兰语',
  id: '印尼语',
  ja: '日语',
  ko: '韩语',
};

export const SOURCE_LANGUAGES = ['zh', 'en'];

/**
 * Returns the target languages in the order of the table above. Traditional Chinese is only
 * available from Chinese.
 */
export const targetsOf = (source: string): string[] =>
  Object.keys(IMAGE_TRANSLATE_LANGUAGE_NAMES).filter(
    (code) => code !== source && (code !== 'zh-tw' || source === 'zh'),
  );

/**
 * An unlisted code is shown as it is.
 */
export const languageName = (code: string): string => IMAGE_TRANSLATE_LANGUAGE_NAMES[code] ?? code;

export const formatLanguagePair = (source = 'zh', target = 'en'): string =>
  `${languageName(source)} › ${languageName(target)}`;

/**
 * Anything but general, even a missing field, gets the e-commerce label, so both spellings of that
 * mode work.
 */
export const fieldLabel = (field?: string): string =>
  field === 'general' ? '通用领域' : '电商领域';
