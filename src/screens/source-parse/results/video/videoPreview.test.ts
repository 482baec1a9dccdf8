/*
 * Checks which address, sound and headers a video gets when it is converted for the preview. The
 * table covers silent videos with the best quality preferred, and the last test covers the
 * recommended quality.
 */
import { expect, test } from 'vitest';
import { videoItemToSourcePreviewSource } from './videoPreview';

const headers = { Referer: 'https://v.example' };
/**
 * The best quality is silent and the recommended one is not, so the setting decides whether a
 * sound is needed.
 */
const item = {
  video_url: 'plain',
  cover_url: 'cover',
  headers,
  video_fps_list: [
    { quality: '1080P', video_url: 'silent', is_silence: true },
    { quality: '720P', video_url: 'loud', is_default_quality: true },
  ],
};
/**
 * The spaces check that the address is trimmed, also when it is compared to find the right
 * headers.
 */
const sound = { tabAudioUrl: ' tab ' };

test.each([
  ['the sound of the result', item, { ...sound, tabAudioHeaders: {} }, ['silent', 'tab', {}]],
  ['the headers of the video', item, sound, ['silent', 'tab', headers]],
  ['no sound that nobody knows', item, {}, ['silent']],
  [
    'no credentials of another server',
    {
      headers: { ...headers, Cookie: 'id=1', authorization: 'key' },
      video_fps_list: [
        { video_url: 'https://v.example/a', audio_url: 'https://a.example/a', is_silence: true },
      ],
    },
    { ...sound, tabAudioHeaders: { Cookie: 'id=2' } },
    ['https://v.example/a', 'https://a.example/a', headers],
  ],
  ['no qualities', { ...item, video_fps_list: [] }, sound, ['plain']],
])('a silent video plays with %s', (_, source, options, expected) => {
  const entry = videoItemToSourcePreviewSource(source, { ...options, autoSelectBestQuality: true });
  const { uri, companionAudioUri, companionAudioHeaders } = entry;
  // Drops undefined values, but an empty headers object is truthy and stays, as the first row
  // expects.
  expect([uri, companionAudioUri, companionAudioHeaders].filter(Boolean)).toEqual(expected);
});

test('plays the recommended quality with its own sound if the best one is not preferred', () => {
  const entry = videoItemToSourcePreviewSource(item, { ...sound, autoSelectBestQuality: false });
  expect(entry).toMatchObject({ uri: 'loud', poster: 'cover', headers });
  expect(entry).not.toHaveProperty('companionAudioUri');
});
