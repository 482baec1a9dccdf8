export const STORAGE_FULL = '存储空间不足';

/** Whether a failure, in the words of the system or of FFmpeg, comes from a full disk. */
export const isStorageFull = (text: string): boolean =>
  /ENOSPC|No space left on device|Disk quota exceeded/i.test(text);
