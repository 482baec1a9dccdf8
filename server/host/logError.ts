let isFFmpegMissed = false;

/** For the terminal. Without FFmpeg every sample fails alike, and one line tells of them all. */
export function logError(where: string, error: unknown): void {
  const { code, syscall } = Object(error) as NodeJS.ErrnoException;
  if (code !== 'ENOENT' || !syscall?.startsWith('spawn')) console.error(where, error);
  else if (!isFFmpegMissed) {
    isFFmpegMissed = true;
    console.error('FFmpeg is missing, so there are no sample videos to extract.');
  }
}
