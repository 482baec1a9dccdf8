export const STORAGE_FULL = '存储空间不足';

/** Detects a full disk in an error message of the system or of FFmpeg. */
export const isStorageFull = (text: string): boolean =>
  /ENOSPC|No space left on device|Disk quota exceeded/i.test(text);
