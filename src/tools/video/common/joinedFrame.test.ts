// @vitest-environment node
import '@/media/testing/phone';
import { expect, test } from 'vitest';
import { probed } from '@/media/testing/clips';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { runJob } from '@/tools/common/testing/runJob';
import { makeUnlikeClips } from '@/tools/common/testing/unlikeClips';
import { introOutroJob } from '../intro-outro/introOutroJob';
import { mixCutJob } from '../mix-cut/mixCutJob';
import { createSpliceVideoItem } from '../splice/clips';
import { spliceJob } from '../splice/spliceJob';
import { previewJob, transitionJob } from '../transition/transitionJob';
import { joinedFrame } from './joinedFrame';

/**
 * The names follow the order in which the clips are returned, and the expected sizes below depend
 * on it.
 */
const [wide, upright, square] = await makeUnlikeClips();
const cut = { type: 'none', duration: 0 };
/** Keeps the file, which is otherwise deleted with the screen. */
const saved = (job: ExportJob): ExportJob => ({ ...job, deliver: undefined });
/**
 * A quarter turn makes the upright clip count as wide. Together with a wide clip, no clip then
 * lies like the usual upright frame, which is turned.
 */
const rotated = { ...createSpliceVideoItem(upright), rotation: 90 };

// The tools' own tests join unlike clips, for which the frame stays as usual.
test.each([
  ['mix-cut', mixCutJob({ quality: 'fast', audio: 'mute' }), [upright, upright], '1080x1920'],
  ['splice', spliceJob([createSpliceVideoItem(wide), rotated]), [wide, upright], '1280x720'],
  ['transition', transitionJob([cut]), [wide, square], '1280x720'],
  ['preview of a transition', saved(previewJob([cut])), [wide, wide], '854x480'],
  ['intro', introOutroJob(['intro', 'main']), [wide, wide], '1280x720'],
])('%s: the frame lies as all clips do that are not square', async (_, job, clips, size) => {
  // Only the size of the finished file is compared, so this also proves that each tool passes its
  // clips on to the frame's calculation.
  expect(await probed((await runJob(job, clips)).file)).toMatchObject({ size });
});

// 718 / 720 - 1 is about -0.003, within the tolerance of 0.05, so that clip counts as square and
// the wide one alone turns the frame. With 720 / 1280 - 1 = -0.44 the clip is upright like the
// usual frame, which then keeps its width of 720.
test.each([
  ['almost square, as after cropping', { width: 718, height: 720 }, 1280],
  ['upright', { width: 720, height: 1280 }, 720],
])('the frame of a wide clip and one that is %s', (_, picture, outputWidth) => {
  // No frame is passed, so the default of 720x1280 applies.
  const clips = [{ picture: { width: 1920, height: 1080 } }, { picture }];
  expect(joinedFrame(clips)).toMatchObject({ outputWidth });
});
