import { formatDuration, twoDigits } from '@/services/formatters';

/** Rounds before dividing, so that 59.999 seconds become a minute and not "60.00" seconds. */
function minutesAndSeconds(milliseconds: number, decimals: number): [number, string] {
  const perSecond = 10 ** decimals;
  const steps = Math.round((Math.max(0, milliseconds) * perSecond) / 1000);
  const perMinute = 60 * perSecond;
  return [Math.floor(steps / perMinute), ((steps % perMinute) / perSecond).toFixed(decimals)];
}

/** Formats milliseconds as "01:05.5" or "01:05.50". */
export function formatPosition(milliseconds: number, decimals: 1 | 2): string {
  const [minutes, seconds] = minutesAndSeconds(milliseconds, decimals);
  return `${twoDigits(minutes)}:${seconds.padStart(3 + decimals, '0')}`;
}

/** Formats milliseconds as "1:05". */
export const formatMinutes = (milliseconds: number): string =>
  formatDuration(Math.round(milliseconds) / 1000).replace(/^0(?=\d)/, '');

/** Formats milliseconds as "9.5 秒" or "1′5.0″". */
export function formatSegmentLength(milliseconds: number): string {
  if (milliseconds < 60_000) return `${(Math.round(milliseconds / 100) / 10).toFixed(1)} 秒`;
  const [minutes, seconds] = minutesAndSeconds(milliseconds, 1);
  return `${minutes}′${seconds}″`;
}
