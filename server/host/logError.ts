let isFFmpegMissed = false;

/**
 * Logs to the terminal. Without FFmpeg all samples fail for the same reason, so it is only logged
 * once.
 */
export function logError(where: string, error: unknown): void {
  const { code, syscall } = Object(error) as NodeJS.ErrnoException;
  if (code !== 'ENOENT' || !syscall?.startsWith('spawn')) console.error(where, error);
  else if (!isFFmpegMissed) {
    isFFmpegMissed = true;
    console.error('FFmpeg is missing, so there are no sample videos to extract.');
  }
}
