/*
 * Checks the texts and choices for video qualities, and how the sources of a result are looked up.
 * The cases concentrate on silent videos, blank strings and missing values, where the fallbacks
 * decide the outcome.
 */
import { expect, it } from 'vitest';
import type { VideoFpsItem } from './parseResult';
import {
  formatVideoFpsShortLabel,
  formatVideoFpsSummaryLine,
  resolveDefaultVideoFpsIndex,
  resolveMergeableAudioUriForFps,
  resolveVideoFpsNotice,
} from './qualities';
import { getFirstVideoSource, getPrimarySourceUri, getSourceType } from './sources';

/**
 * The spaces around the URL check that it is trimmed. 1024 is the first size shown in KB, 1023 the
 * last in bytes.
 */
const silent: VideoFpsItem = { quality: '1080p', size: 1024, is_silence: true, audio_url: ' own ' };

it.each([
  [
    'with sound',
    { quality: '720p', size: 1023 },
    true,
    '720P 1023 B 有音轨',
    '当前清晰度自带声音，保存更快',
  ],
  [
    'with its own sound apart',
    silent,
    true,
    '1080P 1.00 KB 自动合并音轨',
    '当前清晰度无声，保存时会自动合并音频',
  ],
  ['that nothing is merged into', silent, false, '1080P 1.00 KB 无音轨', undefined],
  ['without any sound', { ...silent, audio_url: ' ' }, true, '1080P 1.00 KB 无音轨', undefined],
])('describes a quality %s', (_, fps, autoMergeYoutube, line, notice) => {
  // The URL is resolved from the quality alone, so a blank one leaves nothing to merge.
  const options = { autoMergeYoutube, mergeableAudioUri: resolveMergeableAudioUriForFps(fps) };
  expect(formatVideoFpsSummaryLine(fps, options)).toBe(line);
  expect(resolveVideoFpsNotice(fps, options)).toBe(notice);
});

// Only ASCII parentheses are cut out; full-width ones stay in the label. An opening one with
// nothing after it gives an empty label.
it.each([
  ['超清( 1080p )HDR', '1080P'],
  ['720p', '720P'],
  ['高清（720p）', '高清（720P）'],
  ['高清(', ''],
  [' ', ''],
  [undefined, ''],
])('shortens the name %j', (name, label) => expect(formatVideoFpsShortLabel(name)).toBe(label));

it('selects the best or the recommended quality', () => {
  const list = [silent, { quality: '720p', is_default_quality: true }];
  const chosen = [true, false].map((best) => resolveDefaultVideoFpsIndex(list, best));
  expect(chosen).toEqual([0, 1]);
  expect(resolveDefaultVideoFpsIndex(undefined, false)).toBe(0);
});

it('uses the first tab of each type, even if it is empty', () => {
  const tab = (info_type: string, source: object) => ({
    info_type,
    title: '',
    source_list: [source],
  });
  const image = tab('image', { image_url: 'picture' });
  const blank = {
    info_list: [image, tab('video', { video_url: ' ' }), tab('video', { video_url: 'x' })],
  };
  // The blank URL of the first video tab leads on to the image, not to the second video tab with
  // "x".
  expect([getSourceType(blank), getPrimarySourceUri(blank)]).toEqual(['video', 'picture']);
  const empty = { info_list: [{ info_type: 'video', title: '', source_list: [] }, image] };
  expect([getSourceType(empty), getFirstVideoSource(empty)]).toEqual(['video', undefined]);
});
