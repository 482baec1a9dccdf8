import { useState } from 'react';
import { BadStatusError, saveToAlbum, withDownloaded } from '@/media';
import { showToast, whileLoading } from '@/services/overlays';
import { errorMessage } from '@/services/request';
import { extensionOf } from '@/services/uploads/localFile';
import { isWebUrl } from '@/services/validators';

interface ResultFile {
  url: string;
  type: 'photo' | 'video';
  /** Start of the file name; a time stamp follows. */
  prefix: string;
}

function fileNameOf({ url, type, prefix }: ResultFile): string {
  const named = extensionOf(url.replace(/[?#].*/s, ''));
  // `extensionOf` returns "jpg" for a URL without an extension.
  return `${prefix}${Date.now()}.${type === 'video' && named === 'jpg' ? 'mp4' : named}`;
}

/** Saves a task's result to the album and tells the user whether it worked. */
async function saveResult(file: ResultFile): Promise<void> {
  const { url, type } = file;
  const save = (path: string) => saveToAlbum({ path, type });
  try {
    if (isWebUrl(url)) await withDownloaded(url, save, { fileName: fileNameOf(file) });
    else await save(url);
    showToast('已保存到相册', { type: 'success' });
  } catch (error) {
    const text = error instanceof BadStatusError ? '下载失败' : errorMessage(error, '保存失败');
    showToast(text, { type: 'error' });
  }
}

/** For a save button: `isSaving` disables it meanwhile. */
export function useSaveResult(file: ResultFile, { showsOverlay = false } = {}) {
  const [isSaving, setSaving] = useState(false);
  async function handleSave(): Promise<void> {
    setSaving(true);
    const save = () => saveResult(file);
    await (showsOverlay ? whileLoading({ text: '保存中', type: 'primary' }, save) : save());
    setSaving(false);
  }
  return { isSaving, handleSave };
}
