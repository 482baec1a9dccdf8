/*
 * Tests the pending works from two sides: how the controller treats answers when its list changes,
 * and how parsed works turn into download tasks. The API is replaced by a stub that collects
 * resolvers, so a test decides when an answer arrives and can change the list before it does. The
 * download tests need no requests and build completed items directly.
 */
import { beforeEach, expect, it, vi } from 'vitest';

/**
 * `vi.mock` is moved above the imports, so its factory can only use variables that are created by
 * `vi.hoisted`.
 */
const server = vi.hoisted(() => ({ waiting: [] as ((info: unknown) => void)[] }));
vi.mock('../../model/api', () => ({
  // Leaves the request open until the test calls the collected function with the source info.
  fetchSourceParseMix: () =>
    new Promise((resolve) => server.waiting.push((source_info) => resolve({ source_info }))),
}));

import { TranscodingSettingsStore } from '@/screens/download';
import { clearStorage } from '@/services/storage';
import { Session } from '@/services/user/session';
import type { SourceItem } from '../../model/parseResult';
import { SourceParseController } from '../../stores/SourceParseController';
import { waitingWork } from '../testing/works';
import { audiosOf, videosOf } from './pendingDownloads';
import { SourceParseMixProfilePendingController } from './SourceParseMixProfilePendingController';
import { pendingItemOf } from './SourceParsePendingItem';

const items = (...names: string[]) => names.map((name) => pendingItemOf(waitingWork(name)));
const result = { status: true, info_list: [] };

let works: SourceParseMixProfilePendingController;
// Storage is cleared before the controller is created, because its constructor reads the automatic
// parsing setting. The user and the line are needed as well, since parsing returns early without
// them.
beforeEach(() => {
  clearStorage();
  server.waiting = [];
  Session.shared().setUserInfo({ user_code: '1' });
  SourceParseController.shared().setConfig({ line_node_list: [{ line_node_name: '智能线路' }] });
  works = new SourceParseMixProfilePendingController();
});

it('parses every new homepage automatically, even with the same number of works', async () => {
  works.setAutoParse(true);
  works.setSourceList(items('a', 'b'));
  works.setSourceList(items('c', 'd'));
  // Two requests for each homepage: replacing the list does not cancel the first two.
  expect(server.waiting).toHaveLength(4);
  expect(works.sourceList.map(({ status }) => status)).toEqual(['parsing', 'parsing']);
});

it('ignores the response for a work that was removed', async () => {
  works.setSourceList(items('a'));
  const late = works.didItemParseButtonClicked(0);
  // Raises the list version while the request for "a" is open, so its answer must not touch "b" at
  // the same index.
  works.setSourceList(items('b'));
  server.waiting[0]?.(result);
  await late;
  expect(works.sourceList).toEqual(items('b'));
});

it('accepts a response that arrives after adding the next page', async () => {
  works.setSourceList(items('a'));
  const answered = works.didItemParseButtonClicked(0);
  // Appending keeps "a" at index 0 and the version unchanged, so the answer still counts.
  works.extendSourceList([...works.sourceList, ...items('b')]);
  server.waiting[0]?.(result);
  await answered;
  expect(works.successSourceList.map(({ pending }) => pending.title)).toEqual(['a']);
});

const clip = (name: string, more: SourceItem = {}) => ({
  video_url: name,
  save_file_format: 'mov',
  ...more,
});
/**
 * Builds a successfully parsed work with a single tab of the given kind.
 */
const done = (info_type: string, ...source_list: SourceItem[]) => ({
  ...pendingItemOf(waitingWork('作品')),
  status: 'completed' as const,
  result: { status: true, info_list: [{ info_type, title: '', source_list }] },
});

it('saves only the first clip in the selected quality, with its sound', () => {
  const silent = { quality: '1080p', video_url: 'best', is_silence: true, audio_url: 'sound' };
  // No quality is selected, so the first one, `silent`, applies.
  const item = { ...done('video', clip('one'), clip('two')), fpsList: [silent] };
  const saved = () =>
    videosOf([item]).map((task) => [
      task.title,
      task.uri,
      task.saveFormat,
      task.needMergedAudioUri,
    ]);
  // The first clip takes the quality's URL and becomes mp4 because sound is merged; the second
  // keeps its own URL and format.
  expect(saved()).toEqual([
    ['作品_1_1', 'best', 'mp4', 'sound'],
    ['作品_1_2', 'two', 'mov', undefined],
  ]);
  // Without merging, the first clip still uses the selected quality but returns to its own format.
  TranscodingSettingsStore.shared().setAutoMergeYoutube(false);
  expect(saved()[0]).toEqual(['作品_1_1', 'best', 'mov', undefined]);
});

it('extracts the sound of a video if there is no separate one, and skips items without either', () => {
  // The three sources are one with separate audio, one with just a video and an empty one, which
  // yields no task.
  const item = done('audio', { audio_url: 'a', video_url: 'v' }, { video_url: 'v' }, {});
  const saved = audiosOf([item]).map(({ uri, plugins }) => [uri, plugins?.[0]]);
  expect(saved).toEqual([
    ['a', 'rename'],
    ['v', 'videoToMP3'],
  ]);
});
