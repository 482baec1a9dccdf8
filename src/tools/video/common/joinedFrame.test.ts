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

const [wide, upright] = await makeUnlikeClips();
const cut = { type: 'none', duration: 0 };
/** Keeps the file, which is otherwise deleted with the screen. */
const saved = (job: ExportJob): ExportJob => ({ ...job, deliver: undefined });
const rotated = { ...createSpliceVideoItem(upright), rotation: 90 };

// The tools' own tests join unlike clips, for which the frame stays as usual.
test.each([
  ['mix-cut', mixCutJob({ quality: 'fast', audio: 'mute' }), [upright, upright], '1080x1920'],
  ['splice', spliceJob([createSpliceVideoItem(wide), rotated]), [wide, upright], '1280x720'],
  ['transition', transitionJob([cut]), [wide, wide], '1280x720'],
  ['preview of a transition', saved(previewJob([cut])), [wide, wide], '854x480'],
  ['intro', introOutroJob(['intro', 'main']), [wide, wide], '1280x720'],
])('%s: the frame lies as all clips do', async (_, job, clips, size) => {
  expect(await probed((await runJob(job, clips)).file)).toMatchObject({ size });
});
