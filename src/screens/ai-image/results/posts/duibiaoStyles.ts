/*
 * Converts the raw result of a comparison post into a fixed list of styles, each with its titles
 * and its text. A value may have a key of its own or sit in a nested object, so styleField looks
 * in both places and turns numbered objects into lists before the parsers read them.
 */
import { isRecord } from '@/services/json';
import { type Fields, fieldsOf } from '../../model/content';
import {
  BODY_LABEL,
  formatVisionValue,
  type NeirongTab,
  namedEntries,
  parseNeirongTabs,
  visionToStringLines,
} from '../parsers';

/**
 * The order applies to the tabs and the exports. styleField splits the keys at the underscore, so
 * both parts must match the names in nested results.
 */
const DUIBIAO_STYLES = [
  { label: '痛点', titleKey: 'biaoti_tongdian', neirongKey: 'neirong_tongdian' },
  { label: '闺蜜风', titleKey: 'biaoti_guimi', neirongKey: 'neirong_guimi' },
  { label: '专业', titleKey: 'biaoti_zhuanye', neirongKey: 'neirong_zhuanye' },
];

/** The texts of a comparison post in one writing style. */
export interface DuibiaoStyle {
  label: string;
  titles: string[];
  /** Contains at most one entry. */
  bodies: NeirongTab[];
}

/** Converts an object with numeric keys to a list. */
function normalizeDuibiaoStyleField(value: unknown): unknown {
  if (!isRecord(value)) return value;
  if (Array.isArray(value.items)) return value.items;
  const entries = namedEntries(value);
  // A single key that isn't a number leaves the object as it is, so that its fields are read as
  // named sections.
  if (!entries.length || !entries.every(([key]) => /^\d+$/.test(key))) return value;
  // Compares the keys as numbers: 2 comes before 10, which a text comparison would reverse.
  return entries.sort(([one], [other]) => Number(one) - Number(other)).map(([, entry]) => entry);
}

/** Reads e.g. `biaoti_guimi`, or `guimi` in the object `biaoti`. */
function styleField(result: Fields, key: string): unknown {
  const [field = '', style = ''] = key.split('_');
  // The nested value is used only if the flat one is null or undefined. An empty string in the
  // flat field still wins.
  return normalizeDuibiaoStyleField(result[key] ?? fieldsOf(result[field])[style]);
}

function asOneTab(sections: string[]): NeirongTab[] {
  const content = sections.filter(Boolean).join('\n\n');
  return content ? [{ label: BODY_LABEL, content }] : [];
}

/**
 * Merging drops the labels of the tabs, while a single tab keeps its own.
 */
const mergeDuibiaoNeirongTabsIfNeeded = (tabs: NeirongTab[]) =>
  tabs.length > 1 ? asOneTab(tabs.map(({ content }) => content)) : tabs;

/**
 * Joins a list directly, since parseNeirongTabs would number its entries: ['c', '', 'd'] becomes
 * one text with two paragraphs.
 */
const parseDuibiaoNeirongTabs = (value: unknown): NeirongTab[] =>
  Array.isArray(value)
    ? asOneTab(value.map(formatVisionValue))
    : mergeDuibiaoNeirongTabsIfNeeded(parseNeirongTabs(value));

export const parseDuibiaoStyles = (result: Fields): DuibiaoStyle[] =>
  DUIBIAO_STYLES.map(({ label, titleKey, neirongKey }) => ({
    label,
    titles: visionToStringLines(styleField(result, titleKey)),
    bodies: parseDuibiaoNeirongTabs(styleField(result, neirongKey)),
  }));
