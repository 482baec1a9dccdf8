import type { QuickFloatBehaviorConfig } from '../../../src/platform/contracts/RNQuickFloat.ts';

/** Whether `minute` lies in a period, which may run past midnight; false if it has no length. */
const isBetween = (minute: number, start: number, end: number) =>
  start <= end ? minute >= start && minute < end : minute >= start || minute < end;

/**
 * Whether the ball shows now. A period past midnight belongs to the day it began; equal times mean
 * all day.
 */
export function isScheduled(config: QuickFloatBehaviorConfig, now: Date): boolean {
  if (!config.dndEnabled) return true;
  const minuteOf = (time: 'Start' | 'End' | 'ExcludeStart' | 'ExcludeEnd') =>
    config[`dnd${time}Hour`] * 60 + config[`dnd${time}Minute`];
  const minute = now.getHours() * 60 + now.getMinutes();
  const [start, end] = [minuteOf('Start'), minuteOf('End')];
  const beganYesterday = end < start && minute < end;
  const weekday = (now.getDay() + (beganYesterday ? 6 : 0)) % 7 || 7;
  const isBreak =
    config.dndExcludeEnabled && isBetween(minute, minuteOf('ExcludeStart'), minuteOf('ExcludeEnd'));
  return (
    config.dndWeekdays.includes(weekday) &&
    (start === end || isBetween(minute, start, end)) &&
    !isBreak
  );
}
