/*
 * Checks the exact display text for numbers, fraction strings, bit fields and arrays, and the
 * fallback to the raw value.
 */
import { expect, test } from 'vitest';
import type { ExifValue } from '@/platform/contracts/RNTool';
import { formatExifValue } from './formatExifValue';

// The aperture row shows the conversion from stops: 2 ** (2.97 / 2) is about 2.80. "constructor"
// must not find an inherited property.
test.each<[string, ExifValue, string]>([
  ['ExposureTime', 0.008, '1/125s'],
  ['ExposureTime', 2, '2s'],
  ['ExposureTime', '1/250', '1/250s'],
  ['FNumber', '28/10', 'f/2.8'],
  ['FNumber', 'unknown', 'unknown'],
  ['ApertureValue', 2.97, 'f/2.8'],
  ['FocalLength', '4250/1000', '4.3mm'],
  ['ExposureBiasValue', 0, '+0.00 EV'],
  ['ExposureBiasValue', -0.7, '-0.70 EV'],
  ['GPSLatitude', 22.5431, '22.543100°'],
  ['GPSAltitudeRef', 0, '海平面以上'],
  ['Flash', 16, '闪光灯未触发, 强制不闪光'],
  ['Flash', 31, '闪光灯已触发, 自动模式, 检测到反射光'],
  ['Orientation', '6', '旋转90°'],
  ['Orientation', 9, '9'],
  ['MeteringMode', 'constructor', 'constructor'],
  ['SubjectArea', [1, 2], '[1,2]'],
])('%s %j', (key, value, text) => {
  expect(formatExifValue(key, value)).toBe(text);
});
