import { unixSeconds } from './unixSeconds';

/** `amount / unit` with a fixed number of decimals; rounds an exact half up. */
function decimal(amount: number, unit: number, decimals: number): string {
  const factor = 10 ** decimals;
  return (Math.round((amount * factor) / unit) / factor).toFixed(decimals);
}

export const formatCount = (count: number): string =>
  count < 10000 ? String(count) : `${decimal(count, 10000, 1)}w`;

export const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** "mm:ss" (minutes may exceed 59) or "hh:mm:ss". */
export function formatDuration(seconds: number, format: 'mm:ss' | 'hh:mm:ss' = 'mm:ss'): string {
  const parts =
    format === 'mm:ss'
      ? [seconds / 60, seconds % 60]
      : [seconds / 3600, (seconds % 3600) / 60, seconds % 60];
  return parts.map(twoDigits).join(':');
}

/** Milliseconds in the format of SRT subtitles: "01:02:03,004". */
export const formatSrtTime = (ms: number): string =>
  `${formatDuration(ms / 1000, 'hh:mm:ss')},${String(Math.floor(ms % 1000)).padStart(3, '0')}`;

export function formatFileSize(bytes: number, decimals = 2): string {
  if (bytes < 1024) return `${bytes} B`;
  if (bytes < 1024 ** 2) return `${decimal(bytes, 1024, decimals)} KB`;
  if (bytes < 1024 ** 3) return `${decimal(bytes, 1024 ** 2, decimals)} MB`;
  return `${decimal(bytes, 1024 ** 3, decimals)} GB`;
}

/** Formats bytes as "1023 B", "1.0 KB" or "1.50 MB". */
export const formatMediaSize = (bytes: number): string =>
  formatFileSize(bytes, bytes < 1024 ** 2 ? 1 : 2);

/** 138****5678 */
export const formatPhone = (phone?: string | null): string =>
  (phone ?? '').replace(/\d{8,}/, (digits) => `${digits.slice(0, 3)}****${digits.slice(-4)}`);

/** Unix seconds as "YYYY-MM-DD HH:mm:ss", in the phone's time zone. */
export function formatDateTime(seconds: number): string {
  const time = new Date(seconds * 1000);
  const day = [time.getFullYear(), time.getMonth() + 1, time.getDate()].map(twoDigits);
  const clock = [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits);
  return `${day.join('-')} ${clock.join(':')}`;
}

/** The current time as "YYYYMMDDHHmmss", for file names. */
export const fileStamp = (): string => formatDateTime(unixSeconds()).replace(/\D/g, '');

/** The current time in UTC as "2025-03-07T08-05-09", for file names. */
export const utcStamp = (): string => new Date().toISOString().slice(0, 19).replaceAll(':', '-');
