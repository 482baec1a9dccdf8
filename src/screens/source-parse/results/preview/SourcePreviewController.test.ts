/*
 * Tests which way the preview controller saves a source: as a download, directly to the album, or
 * through the route for AI-generated pictures in review mode. The phone, the review store and the
 * download store are mocks, while the controller is the real shared instance. Most of the work
 * goes through one helper that sets up a source, presses save and returns the resulting task.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type DownloadTaskOptions, TranscodingSettingsStore } from '@/screens/download';
import { SourcePreviewController } from './SourcePreviewController';
import type { SourcePreviewSource } from './SourcePreviewSource';

/**
 * Vitest moves vi.mock calls above the imports. Objects that the mock factories use must be
 * hoisted as well, or they would not exist yet.
 */
const phone = vi.hoisted(() => ({ isAllowed: true, saveToAlbum: vi.fn(), showToast: vi.fn() }));
// Keeps the other exports of the module and replaces just the toast.
vi.mock('@/services/overlays', async (original) => ({
  ...(await original<object>()),
  showToast: phone.showToast,
}));
vi.mock('@/services/permissions', () => ({
  checkAndRequestPhotoLibraryPermissionForSave: async () => phone.isAllowed,
}));
vi.mock('@/media', () => ({ saveToAlbum: phone.saveToAlbum }));

const review = vi.hoisted(() => ({ isReviewMode: false, saveMarked: vi.fn(async () => {}) }));
vi.mock('@/media/provenance', () => ({ AIGCReviewStore: { shared: () => review } }));
vi.mock('@/tasks/saveAiImages', () => ({ saveAiImageUrisToAlbumDirect: review.saveMarked }));

/**
 * Returns the options unchanged, so the task of the controller is exactly what was requested and
 * can be compared.
 */
const downloads = vi.hoisted(() => ({
  createTask: vi.fn(async (options: DownloadTaskOptions) => options),
}));
vi.mock('@/screens/download', async (original) => ({
  ...(await original<object>()),
  DownloadStore: { shared: () => downloads },
}));

const controller = SourcePreviewController.shared();
async function save(source: SourcePreviewSource) {
  controller.setup(0, [source]);
  await controller.onSavePress();
  return controller.task;
}

// The controller is shared by the tests, so its list, index and task are emptied before each one.
// Clearing the mocks forgets their calls but keeps their implementations.
beforeEach(() => {
  controller.unload();
  phone.isAllowed = true;
  vi.clearAllMocks();
});

test('merges the separate sound into a silent video, unless that is disabled', async () => {
  // The scheme is in capitals on purpose: the address must still count as a web address, or the
  // video would go to the album as a local file.
  const silent: SourcePreviewSource = {
    uri: 'HTTPS://a.example/v.webm',
    mediaType: 'video',
    headers: { Referer: 'https://a.example' },
    companionAudioUri: 'https://a.example/a.m4a',
  };
  const { uri, headers, companionAudioUri } = silent;
  expect(await save(silent)).toMatchObject({
    title: '素材下载',
    type: 'video',
    uri,
    headers,
    saveFormat: 'mp4',
    needMergedAudioUri: companionAudioUri,
    plugins: ['videoMergeAudio', 'rename', 'save'],
  });
  // This setting is not restored. The later tests save pictures, which don't read it.
  TranscodingSettingsStore.shared().setAutoMergeYoutube(false);
  expect(await save(silent)).toMatchObject({ plugins: ['rename', 'save'] });
  expect(controller.task).not.toHaveProperty('needMergedAudioUri');
});

test.each([
  ['已保存到相册', true, undefined],
  ['保存失败', true, new Error('full')],
  ['需要相册权限才能保存，请在设置中允许访问相册或「添加照片」', false, undefined],
])('saves a local file directly to the album: %s', async (toast, isAllowed, error) => {
  phone.isAllowed = isAllowed;
  if (error) phone.saveToAlbum.mockRejectedValueOnce(error);
  // The toast in the path gives each row its own address, so the double-tap guard, which receives
  // the address, sees a new file.
  const frame = { uri: `/phone/${toast}.png`, mediaType: 'image' } as const;
  // A double tap.
  await Promise.all([save(frame), save(frame)]);
  expect(phone.showToast.mock.calls.map(([text]) => text)).toEqual([toast]);
  expect(phone.saveToAlbum).toHaveBeenCalledTimes(isAllowed ? 1 : 0);
  expect(downloads.createTask).not.toHaveBeenCalled();
});

test.each([
  [true, true, 'marked'],
  [true, false, 'downloaded'],
  [false, true, 'downloaded'],
])(
  'review mode %s, AI-generated %s: the picture is %s',
  async (isReviewMode, isAIGenerated, way) => {
    review.isReviewMode = isReviewMode;
    const task = await save({ uri: 'https://a.example/p.png', mediaType: 'image', isAIGenerated });
    // The computed key replaces one of the zeros. For 'marked' the expected result is one marked
    // picture and no download.
    expect({ marked: review.saveMarked.mock.calls.length, downloaded: task ? 1 : 0 }).toEqual({
      marked: 0,
      downloaded: 0,
      [way]: 1,
    });
  },
);

test('a download permitted after closing does not affect the next preview', async () => {
  let allow = (_task: DownloadTaskOptions) => {};
  // Holds the creation of the task open until allow is called, as a pending permission request
  // would.
  downloads.createTask.mockReturnValueOnce(new Promise((resolve) => (allow = resolve)));
  const saving = save({ uri: 'https://a.example/1.jpg', mediaType: 'image' });
  // Closing and opening again happen while the first task is pending. Its late arrival must not
  // show up on the second picture.
  controller.unload();
  controller.setup(0, [{ uri: 'https://a.example/2.jpg', mediaType: 'image' }]);
  allow({ type: 'image', uri: '' });
  await saving;
  expect(controller.task).toBeUndefined();
});
