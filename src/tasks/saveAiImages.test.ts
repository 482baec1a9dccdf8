/*
 * Checks which steps a save takes, and in what order, with the device and media modules replaced
 * by stubs. The stubs and the toast handler append to `phone.steps`, which each case compares with
 * its expected list.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { drawOverlaysWith } from '@/services/overlays';
import { saveAiImageUrisToAlbumDirect } from './saveAiImages';

/**
 * Vitest moves `vi.mock` calls above the imports, so the object their factories use has to be
 * hoisted as well.
 */
const phone = vi.hoisted(() => ({ steps: [] as string[], isReviewMode: false, isPermitted: true }));
vi.mock('@/platform/fileSystem', () => ({ fileSystem: { constants: { cacheDir: '/cache' } } }));
vi.mock('@/services/permissions', () => ({
  checkAndRequestPhotoLibraryPermissionForSave: async () => phone.isPermitted,
}));
vi.mock('@/media', () => ({
  generateUID: () => 'id',
  unlink: async () => {},
  saveToAlbum: async ({ path }: { path: string }) => void phone.steps.push(`album ${path}`),
  // The last character of the URL serves as the downloaded path, so a picture "a" is later logged
  // as "album a".
  withDownloaded: (url: string, use: (path: string) => Promise<void>) =>
    url.endsWith('gone') ? Promise.reject(new Error('404')) : use(url.slice(-1)),
}));
vi.mock('@/media/provenance', () => ({
  AIGC_METADATA_PROVIDER: '',
  AIGCReviewStore: { shared: () => phone },
  generateAIGCContentId: () => 'id',
  // Adding a watermark fails in each case, so the review mode case has to continue with the
  // original path "a".
  addAIGCWatermark: () => Promise.reject(new Error('no font')),
  addAIGCImageMetadata: async (path: string) => phone.steps.push(`record ${path}`),
}));

beforeEach(() => {
  // Keeps only the part before the first full-width comma: "保存失败，请重试" is logged as "保存失败".
  drawOverlaysWith({ showToast: (text) => void phone.steps.push(text.split('，')[0]!) });
});

it.each([
  ['stops at the first picture that fails', {}, ['a', 'gone', 'c'], ['album a', '保存失败']],
  [
    'saves a picture that could not be labelled',
    { isReviewMode: true },
    ['a'],
    ['record a', 'album a', '已保存至相册'],
  ],
  ['saves nothing without the permission', { isPermitted: false }, ['b'], ['需要相册权限才能保存']],
])('%s, and ignores a second tap', async (_name, state, names, steps) => {
  // Changes the object in place because the stubs hold a reference to it; `state` comes last to
  // override the defaults.
  Object.assign(phone, { steps: [], isReviewMode: false, isPermitted: true }, state);
  const tap = () =>
    saveAiImageUrisToAlbumDirect(names.map((name) => `https://cdn.example.com/${name}`));
  // The second tap comes while the first is still running, yet the steps must appear once.
  await Promise.all([tap(), tap()]);
  expect(phone.steps).toEqual(steps);
});
