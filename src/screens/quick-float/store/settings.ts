/*
 * Turns unknown input into complete settings, and settings into text for the page. The two
 * normalizing functions take whatever the module or storage returned and fill gaps with defaults,
 * so the other functions can rely on every field being there. Times are found by building field
 * names from a TimeTarget, which ties that type to the names in the behaviour config.
 */
import {
  DEFAULT_BEHAVIOR,
  type QuickFloatBehaviorConfig,
  type QuickFloatDownloadTypes,
} from '@/platform/contracts/RNQuickFloat';
import { twoDigits } from '@/services/formatters';

/**
 * Adds the two keys to the storage's type map, so that reads and writes under them are typed.
 */
declare module '@/services/storage/keys' {
  interface StoredValues {
    'quick-float-download-types': QuickFloatDownloadTypes;
    'quick-float-behavior-config': QuickFloatBehaviorConfig;
  }
}

/** Starts with Monday, which is day 1. */
export const WEEKDAY_LABELS = ['一', '二', '三', '四', '五', '六', '日'];
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 7];

/** The four times, named like the fields of the behaviour. */
export type TimeTarget = 'Start' | 'End' | 'ExcludeStart' | 'ExcludeEnd';

export interface Time {
  hour: number;
  minute: number;
}

export function normalizeDownloadTypes(value: unknown): QuickFloatDownloadTypes {
  // Object makes null and undefined harmless: both give video and images on and cover off.
  const { video, images, cover } = Object(value) as Record<string, unknown>;
  return { video: video !== false, images: images !== false, cover: cover === true };
}

export function behaviorConfigFromUnknown(value: unknown): QuickFloatBehaviorConfig | null {
  if (typeof value !== 'object' || !value) return null;
  const given = value as Record<string, unknown>;
  // Going through the defaults drops unknown names and replaces values of another type. For an
  // array this test proves little, since typeof only says 'object', so the weekdays are handled
  // separately.
  const fields = Object.entries(DEFAULT_BEHAVIOR).map(([name, usual]) => [
    name,
    typeof given[name] === typeof usual ? given[name] : usual,
  ]);
  const listed: unknown[] = Array.isArray(given.dndWeekdays) ? given.dndWeekdays : [];
  // Filtering the fixed list sorts the days and removes duplicates and strangers in one step: [7,
  // 3, 3, 9] becomes [3, 7].
  const days = WEEKDAYS.filter((day) => listed.includes(day));
  return {
    ...Object.fromEntries(fields),
    dndWeekdays: days.length ? days : DEFAULT_BEHAVIOR.dndWeekdays,
  };
}

export const timeOf = (config: QuickFloatBehaviorConfig, target: TimeTarget): Time => ({
  hour: config[`dnd${target}Hour`],
  minute: config[`dnd${target}Minute`],
});

export function formatTime(config: QuickFloatBehaviorConfig, target: TimeTarget): string {
  const { hour, minute } = timeOf(config, target);
  return `${twoDigits(hour)}:${twoDigits(minute)}`;
}

export function describeWorkPeriod(config: QuickFloatBehaviorConfig): string {
  // Day 1 is at index 0, so [1, 7] gives 周一 and 周日.
  const days = config.dndWeekdays.map((day) => `周${WEEKDAY_LABELS[day - 1]}`);
  const when = days.length === WEEKDAYS.length ? '每天' : days.join('、') || '未选星期';
  return `限时显示 ${formatTime(config, 'Start')}–${formatTime(config, 'End')} · ${when}`;
}
