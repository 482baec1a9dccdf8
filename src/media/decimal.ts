import { clamp } from '@/services/clamp';

/**
 * Formats a number without an exponent, which FFmpeg's filters misread, and without losing
 * precision.
 */
export function decimal(value: number): string {
  const [digits = '', exponent] = String(value).split('e');
  if (!exponent) return digits;
  const places = (digits.split('.')[1]?.length ?? 0) - Number(exponent);
  return value.toFixed(clamp(places, 0, 100));
}

export const floorToEven = (value: number): number => Math.floor(value / 2) * 2;
