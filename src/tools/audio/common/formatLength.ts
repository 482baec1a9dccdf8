import { formatDuration } from '@/services/formatters';

/** Formats seconds as "mm:ss", or as "hh:mm:ss" from one hour on. */
export const formatLength = (seconds: number): string =>
  formatDuration(seconds, seconds < 3600 ? 'mm:ss' : 'hh:mm:ss');
