import { decoded, makeClip } from '@/media/testing/clips';
import { recordingsOf } from '@/media/testing/recordings';
import type { ExportJob } from '../export/exportJob';
import { runJob } from './runJob';

/** A colour that changes a lot with the wrong matrix. */
export const GREEN = '#00C800';

/** Runs a job on a green HD clip. Returns the difference in colour in the middle of a row. */
export async function greenShift(job: ExportJob, row: number): Promise<number> {
  const green = makeClip('green.mp4', {
    picture: `color=c=${GREEN}:r=10`,
    duration: 1,
    sound: false,
  });
  const { file } = await runJob(job, await recordingsOf(green)('hd colors.mp4'));
  const pixel = await decoded(file, ['-vf', `format=rgb24,crop=1:1:160:${row}`, '-f', 'rawvideo']);
  return Math.abs(pixel[1]! - 200);
}
