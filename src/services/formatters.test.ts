/*
 * Checks the written form of counts, durations, sizes and phone numbers, mostly at the limits
 * where the unit or the rounding changes.
 */
import { expect, it } from 'vitest';
import {
  formatCount,
  formatDuration,
  formatFileSize,
  formatMediaSize,
  formatPhone,
} from './formatters';

// The unit is picked before rounding, so 1,048,575 bytes stay in KB and read 1024.00. 12,500 is
// exactly 1.25 units and rounds up to 1.3.
it.each([
  [formatCount(9999), '9999'],
  [formatCount(12_500), '1.3w'],
  [formatCount(123_456), '12.3w'],
  [formatDuration(59.9), '00:59'],
  [formatDuration(3725), '62:05'],
  [formatDuration(3725, 'hh:mm:ss'), '01:02:05'],
  [formatDuration(360_000, 'hh:mm:ss'), '100:00:00'],
  [formatFileSize(1023), '1023 B'],
  [formatFileSize(1152), '1.13 KB'],
  [formatFileSize(1_048_575), '1024.00 KB'],
  [formatFileSize(1536, 1), '1.5 KB'],
  [formatFileSize(3 * 1024 ** 3), '3.00 GB'],
  [formatMediaSize(1023), '1023 B'],
  [formatMediaSize(1024), '1.0 KB'],
  [formatMediaSize(1_572_864), '1.50 MB'],
  [formatPhone('+86 13800005678'), '+86 138****5678'],
  [formatPhone('1234567'), '1234567'],
  [formatPhone(undefined), ''],
])('formats %s', (written, expected) => expect(written).toBe(expected));
