import { formatDuration } from '@/services/formatters';

/** Seconds as "mm:ss", and from an hour on as "hh:mm:ss". */
export const formatLength = (seconds: number): string =>
  formatDuration(seconds, seconds < 3600 ? 'mm:ss' : 'hh:mm:ss');
