/*
 * Checks the schedule with a table of changed settings, local times and expected results, on top
 * of the default behaviour with the schedule switched on.
 */
import { expect, it } from 'vitest';
import { DEFAULT_BEHAVIOR } from '../../../src/platform/contracts/RNQuickFloat.ts';
import { isScheduled } from './schedule.ts';

/**
 * Saturday 01:00 belongs to the night that began on Friday, and Monday 01:00 to that of Sunday.
 */
const night = { dndStartHour: 22, dndEndHour: 2 };
const noBreak = { dndExcludeEnabled: true, dndExcludeEndHour: 12 };
const [monday, saturday] = ['2024-01-01', '2024-01-06'];

it.each([
  [{}, `${monday} 10:00`, true],
  [{}, `${monday} 18:00`, false],
  [{}, `${saturday} 11:00`, false],
  [{ dndExcludeEnabled: true }, `${monday} 12:00`, false],
  [noBreak, `${monday} 12:00`, true],
  [night, `${saturday} 01:00`, true],
  [night, `${monday} 01:00`, false],
  [{ dndEndHour: 10 }, `${monday} 03:00`, true],
])('the ball with the settings %j at %s is visible: %s', (changes, time, isShown) => {
  expect(isScheduled({ ...DEFAULT_BEHAVIOR, dndEnabled: true, ...changes }, new Date(time))).toBe(
    isShown,
  );
});
