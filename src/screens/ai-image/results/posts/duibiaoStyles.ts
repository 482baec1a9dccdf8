import { type Fields, fieldsOf, isFields } from '../../model/content';
import {
  BODY_LABEL,
  formatVisionValue,
  type NeirongTab,
  namedEntries,
  parseNeirongTabs,
  visionToStringLines,
} from '../parsers';

const DUIBIAO_STYLES = [
  { label: '痛点', key: 'tongdian' },
  { label: '闺蜜风', key: 'guimi' },
  { label: '专业', key: 'zhuanye' },
];

/** What a comparison post has in one way of writing. */
export interface DuibiaoStyle {
  label: string;
  titles: string[];
  /** One at most. */
  bodies: NeirongTab[];
}

/** A list may come as an object with numbered entries. */
function normalizeDuibiaoStyleField(value: unknown): unknown {
  if (!isFields(value)) return value;
  if (Array.isArray(value.items)) return value.items;
  const entries = namedEntries(value);
  if (!entries.length || !entries.every(([key]) => /^\d+$/.test(key))) return value;
  return entries.sort(([one], [other]) => Number(one) - Number(other)).map(([, entry]) => entry);
}

/** Either `biaoti_guimi`, or `guimi` inside `biaoti`. */
const styleField = (result: Fields, field: 'biaoti' | 'neirong', key: string) =>
  normalizeDuibiaoStyleField(result[`${field}_${key}`] ?? fieldsOf(result[field])[key]);

function asOneTab(sections: string[]): NeirongTab[] {
  const content = sections.filter(Boolean).join('\n\n');
  return content ? [{ label: BODY_LABEL, content }] : [];
}

const mergeDuibiaoNeirongTabsIfNeeded = (tabs: NeirongTab[]) =>
  tabs.length > 1 ? asOneTab(tabs.map(({ content }) => content)) : tabs;

const parseDuibiaoNeirongTabs = (value: unknown): NeirongTab[] =>
  Array.isArray(value)
    ? asOneTab(value.map(formatVisionValue))
    : mergeDuibiaoNeirongTabsIfNeeded(parseNeirongTabs(value));

export const parseDuibiaoStyles = (result: Fields): DuibiaoStyle[] =>
  DUIBIAO_STYLES.map(({ label, key }) => ({
    label,
    titles: visionToStringLines(styleField(result, 'biaoti', key)),
    bodies: parseDuibiaoNeirongTabs(styleField(result, 'neirong', key)),
  }));
