/*
 * Turns a raw EXIF value into the text shown to the user. formatExifValue first looks for a
 * formatter by tag name, then for a table of codes, and otherwise prints the value itself. A
 * formatter that returns undefined, or a code that isn't in its table, also leads to the raw
 * value, so odd data stays visible.
 */
import type { ExifValue } from '@/platform/contracts/RNTool';
import { formatMediaSize } from '@/services/formatters';
import { EXIF_CODES } from './codes';

/** Returns undefined for a value that it cannot parse. */
type Format = (value: ExifValue) => string | undefined;

/** Some readers return a fraction as a string such as "28/10". */
function numberOf(value: ExifValue): number {
  if (typeof value !== 'string') return typeof value === 'number' ? value : Number.NaN;
  // "28/10" becomes 28 and 10, hence 2.8. "6" has no second part and stays 6, and "unknown" gives
  // NaN, which asNumber rejects.
  const [above = Number.NaN, below] = value.split('/').map(Number.parseFloat);
  return below ? above / below : above;
}

const asNumber =
  (format: (number: number) => string): Format =>
  (value) => {
    const number = numberOf(value);
    return Number.isFinite(number) ? format(number) : undefined;
  };

/**
 * Unlike asNumber, this doesn't parse strings: a latitude that arrives as text is shown as it is,
 * without a degree sign.
 */
const ifNumber =
  (format: (number: number) => string): Format =>
  (value) =>
    typeof value === 'number' ? format(value) : undefined;

function exposureTime(value: ExifValue): string | undefined {
  if (typeof value !== 'number') return `${value}`.includes('/') ? `${value}s` : undefined;
  // 0.008 gives 1 / 0.008 = 125, so "1/125s". Zero must take the other branch, because its
  // reciprocal is infinite.
  return value > 0 && value < 1 ? `1/${Math.round(1 / value)}s` : `${value}s`;
}

function flash(value: ExifValue): string | undefined {
  // An array such as [16, 1] would turn into "16,1" and parse as 16, so arrays are excluded first.
  const bits = Array.isArray(value) ? Number.NaN : Number.parseInt(`${value}`, 10);
  if (Number.isNaN(bits)) return undefined;
  // Bit 0 tells whether the flash fired, bits 1 and 2 hold the reflection and bits 3 and 4 the
  // mode. 31 is 11111 in binary: fired, mode 3, reflection 3. 16 is 10000: not fired, mode 2, and
  // an empty reflection that the filter below drops.
  const mode = ['', '强制闪光', '强制不闪光', '自动模式'][(bits >> 3) & 3];
  const reflection = ['', '', '未检测到反射光', '检测到反射光'][(bits >> 1) & 3];
  return [bits & 1 ? '闪光灯已触发' : '闪光灯未触发', mode, reflection].filter(Boolean).join(', ');
}

const either =
  (code: string, text: string, otherwise: string): Format =>
  (value) =>
    `${value}` === code ? text : otherwise;

const fNumber = (number: number) => `f/${number.toFixed(1)}`;
/** Stored in stops (APEX). Two stops double the f-number. */
const aperture = asNumber((stops) => fNumber(2 ** (stops / 2)));
const focalLength = asNumber((millimetres) => `${millimetres.toFixed(1)}mm`);
const iso: Format = (value) => `ISO ${value}`;
const degrees = ifNumber((number) => `${number.toFixed(6)}°`);
/**
 * toFixed writes the minus sign itself, so only the plus is added. Zero counts as positive: "+0.00
 * EV".
 */
const exposureValue = asNumber((stops) => `${stops >= 0 ? '+' : ''}${stops.toFixed(2)} EV`);

/**
 * A Map has no inherited keys, so looking up a tag named "constructor" finds nothing.
 */
const formats = new Map(
  Object.entries<Format>({
    ExposureTime: exposureTime,
    FNumber: asNumber(fNumber),
    ApertureValue: aperture,
    MaxApertureValue: aperture,
    FocalLength: focalLength,
    FocalLengthIn35mmFormat: focalLength,
    FocalLengthIn35mmFilm: focalLength,
    ISO: iso,
    ISOSpeed: iso,
    ISOSpeedRatings: iso,
    PhotographicSensitivity: iso,
    FileSize: ifNumber(formatMediaSize),
    GPSLatitude: degrees,
    GPSLongitude: degrees,
    GPSAltitude: asNumber((metres) => `${metres.toFixed(1)}m`),
    ExposureBiasValue: exposureValue,
    BrightnessValue: exposureValue,
    Flash: flash,
    GPSAltitudeRef: either('0', '海平面以上', '海平面以下'),
    GPSStatus: either('A', '测量中', '测量互操作'),
    GPSMeasureMode: either('2', '二维测量', '三维测量'),
  }),
);

/** A picture may contain a tag or a code named "constructor". */
const own = <T>(table: Record<string, T>, key: string): T | undefined =>
  Object.hasOwn(table, key) ? table[key] : undefined;

export function formatExifValue(key: string, value: ExifValue | undefined): string {
  if (value === undefined) return '-';
  const format = formats.get(key);
  if (format) return format(value) ?? `${value}`;
  const codes = own(EXIF_CODES, key);
  if (codes) return own(codes, `${value}`) ?? `${value}`;
  return typeof value === 'object' ? JSON.stringify(value) : `${value}`;
}
