export const STORAGE_FULL = '存储空间不足';

const signs = /ENOSPC|EDQUOT|No space left on device|Disk quota exceeded|存储空间不足/i;

/** Detects a full disk in an error, or in a message of the system or of FFmpeg. */
export const isStorageFull = (error: unknown): boolean =>
  signs.test(
    error instanceof Error ? `${(error as { code?: string }).code} ${error.message}` : `${error}`,
  );

/** `text`, unless the user can mend the failure by freeing storage. */
export const saveFailure = (error: unknown, text: string): string =>
  isStorageFull(error) ? STORAGE_FULL : text;
