import { fileSystem } from '@/platform/fileSystem';

let copies = 0;

const isContent = (path: string): boolean => path.startsWith('content://');

/** Extension for the uploaded file; "jpg" if the path has none. */
export function extensionOf(path: string, assetIsVideo = false): string {
  if (assetIsVideo) return 'mp4';
  const end = path.slice(path.lastIndexOf('.') + 1);
  return end && end.length <= 5 && !end.includes('/') ? end : 'jpg';
}

/** Returns a "file://" URL that the upload SDKs can read; a "content://" file is copied first. */
async function resolveFileUri(
  path: string,
  { assetIsVideo }: { assetIsVideo?: boolean } = {},
): Promise<string> {
  if (!isContent(path)) return path.startsWith('file://') ? path : `file://${path}`;
  const extension = extensionOf(path.split('?')[0]!, assetIsVideo).toLowerCase();
  const name = `oss_upload_${Date.now()}_${++copies}.${extension}`;
  const copy = `${fileSystem.constants.cacheDir}/${name}`;
  await fileSystem.copy(path, copy);
  return `file://${copy}`;
}

/** Calls `work` with a readable URL of the file, and deletes the temporary copy afterwards. */
export async function withReadableFile<T>(
  path: string,
  assetIsVideo: boolean | undefined,
  work: (fileUri: string) => Promise<T>,
): Promise<T> {
  const uri = await resolveFileUri(path, { assetIsVideo });
  try {
    return await work(uri);
  } finally {
    if (isContent(path)) await fileSystem.remove(uri.slice('file://'.length)).catch(() => {});
  }
}
