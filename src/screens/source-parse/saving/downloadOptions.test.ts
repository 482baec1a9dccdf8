/*
 * Checks the options built for sounds, pictures and videos, above all the order of the steps after
 * a download. The order matters because each step works on the file that the previous one left.
 */
import { beforeEach, expect, it } from 'vitest';
import { DownloadSettingsStore } from '@/screens/download';
import {
  audioToAlbumOptions,
  audioToFileOptions,
  buildPlugins,
  fpsDownloadOverrides,
  imageDownloadOptions,
  videoDownloadOptions,
} from './downloadOptions';

const headers = { Referer: 'https://example.com' };

// With the setting on, a list without modifyMD5 shows that the builder left it out on purpose.
beforeEach(() => DownloadSettingsStore.shared().setAutoMd5(true));

it('saves a sound as a file or a video, and changes no MD5 before a conversion', () => {
  const [audio, video] = [{ audio_url: 'a', video_url: 'v', headers }, { video_url: 'v' }];
  const stepsOf = [audio, video, {}].map((source) => [
    audioToFileOptions(source, '')?.plugins,
    audioToAlbumOptions(source, '')?.plugins,
  ]);
  // One row per source, with the steps for a file first and those for the album second. A source
  // without any address gives no options at all.
  expect(stepsOf).toEqual([
    [
      ['modifyMD5', 'rename', 'save'],
      ['audioToMP4', 'rename', 'save'],
    ],
    [
      ['videoToMP3', 'rename', 'save'],
      ['videoToMP3', 'audioToMP4', 'rename', 'save'],
    ],
    [undefined, undefined],
  ]);
  expect(audioToFileOptions(audio, '')).toMatchObject({ type: 'audio', uri: 'a', headers });
  // The type describes what is downloaded, here a video, and saveFormat what is kept of it.
  expect(audioToFileOptions(video, '')).toMatchObject({ type: 'video', saveFormat: 'mp3' });
});

it('downloads a picture with its HTTP headers', () => {
  const options = imageDownloadOptions({ image_url: 'i', headers }, '');
  expect(options).toMatchObject({ type: 'image', uri: 'i', headers });
});

it('merges the separate sound of a silent video first, and only once', () => {
  const source = { video_url: 'v', save_file_format: 'mov', headers };
  const fps = { quality: '', video_url: 'best', format: 'webm', is_silence: true };
  const save = (tabAudio?: string) =>
    videoDownloadOptions(source, '', fpsDownloadOverrides(source, fps, tabAudio));
  // A merged file becomes mp4, whatever format the quality or the source names.
  const merged = { uri: 'best', saveFormat: 'mp4', needMergedAudioUri: 'sound', headers };
  expect(save('sound')).toMatchObject(merged);
  expect(save('sound').plugins?.[0]).toBe('videoMergeAudio');
  // Without a sound to merge, the format of the quality still wins over the mov of the source.
  expect(save()).toMatchObject({ uri: 'best', saveFormat: 'webm' });
  // These steps already contain the merge, so they must come back unchanged.
  const plugins = buildPlugins(false, 'videoMergeAudio');
  const given = videoDownloadOptions(source, '', { needMergedAudioUri: 'sound', plugins });
  expect(given.plugins).toEqual(plugins);
});
