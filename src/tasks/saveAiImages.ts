/*
 * Saves a list of pictures, local or remote, to the photo album. The exported function drops empty
 * entries and guards against double taps; `saveAll` then asks for permission, shows the loading
 * overlay and passes the pictures on one at a time. `saveOne` downloads web pictures first, and in
 * review mode `saveMarked` adds a watermark and metadata before the album receives the file.
 */
import { generateUID, saveToAlbum, unlink, withDownloaded } from '@/media';
import {
  AIGC_METADATA_PROVIDER,
  AIGCReviewStore,
  addAIGCImageMetadata,
  addAIGCWatermark,
  generateAIGCContentId,
} from '@/media/provenance';
import { fileSystem } from '@/platform/fileSystem';
import { doubleTapGuard } from '@/services/doubleTap';
import { showToast, whileLoading } from '@/services/overlays';
import { maySaveToAlbum } from '@/services/permissions/album';
import { saveFailure } from '@/services/storageFull';
import { isWebUrl } from '@/services/validators';

interface SaveOptions {
  loadingTitle?: string;
  loadingDescription?: string;
  isAIGenerated?: boolean;
}

/**
 * Ignores the query and upper case: "/a/B.PNG?w=200" gives "png". Anything but png and webp,
 * including no extension, becomes "jpg".
 */
const guessExt = (url: string): string =>
  /\.(png|webp)$/.exec(url.split('?')[0]!.toLowerCase())?.[1] ?? 'jpg';

/**
 * The position and the random end keep names apart that are made in the same millisecond.
 */
const workName = (prefix: string, position: number, extension: string) =>
  `${prefix}_${Date.now()}_${position}_${generateUID().slice(-6)}.${extension}`;

/** If adding the watermark fails, the picture is saved without it. */
async function saveMarked(imagePath: string, position: number): Promise<void> {
  const outputPath = `${fileSystem.constants.cacheDir}/${workName('ai_watermarked', position, 'jpg')}`;
  const path = await addAIGCWatermark({ imagePath, outputPath }).catch(() => imagePath);
  try {
    // Unlike a failed watermark, a rejection here is not caught, so the picture isn't saved and
    // the whole run ends.
    await addAIGCImageMetadata(path, {
      provider: AIGC_METADATA_PROVIDER,
      contentId: generateAIGCContentId(),
    });
    await saveToAlbum({ path });
  } finally {
    // Runs after a failure as well. The file may not exist if the watermark failed, and an error
    // from `unlink` must not replace the outcome of the save.
    await unlink(outputPath).catch(() => {});
  }
}

function saveOne(uri: string, position: number, isMarked: boolean): Promise<void> {
  const save = (path: string) => (isMarked ? saveMarked(path, position) : saveToAlbum({ path }));
  if (!isWebUrl(uri)) return save(uri.replace(/^file:\/\//, ''));
  return withDownloaded(uri, save, { fileName: workName('ai_detail', position, guessExt(uri)) });
}

async function saveAll(uris: string[], options: SaveOptions): Promise<boolean> {
  // Asked before the overlay appears. A refusal ends the run here, without the failure toast
  // below.
  if (!(await maySaveToAlbum())) return false;
  // Pictures count as AI-generated unless the caller passes an explicit false.
  const isMarked = AIGCReviewStore.shared().isReviewMode && options.isAIGenerated !== false;
  const text = options.loadingDescription ?? options.loadingTitle ?? '保存中';
  try {
    await whileLoading({ type: 'primary', text }, async () => {
      // Awaiting each picture keeps the order and lets the first error end the loop. Pictures
      // saved before it stay in the album, although the result is then false.
      for (const [position, uri] of uris.entries()) await saveOne(uri, position, isMarked);
    });
    showToast(uris.length > 1 ? `已保存 ${uris.length} 张至相册` : '已保存至相册', {
      type: 'success',
    });
    return true;
  } catch (error) {
    showToast(saveFailure(error, '保存失败，请重试'), { type: 'error' });
    return false;
  }
}

// The loading overlay blocks a second tap only after the permission dialog.
const once = doubleTapGuard<boolean>();

/**
 * Saves pictures to the album one by one, stops at the first failure, and tells the user. Returns
 * whether all were saved.
 */
export async function saveAiImageUrisToAlbumDirect(
  images: readonly string[],
  options: SaveOptions = {},
): Promise<boolean> {
  // If nothing remains, the result is false, with no permission request and no toast. The joined
  // addresses form the guard's key, so a repeated tap on the same selection is recognised.
  const uris = images.filter(Boolean);
  return uris.length > 0 && once(uris.join(), () => saveAll(uris, options));
}
