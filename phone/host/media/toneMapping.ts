import { isHdr, type MediaStream } from '../../../src/platform/mediaStreams.ts';
import { TONE_MAPPING, TONE_MAPPING_CHECK } from '../../../src/platform/videoFilters.ts';
import { runFFmpeg } from '../ffmpeg/run.ts';

let check: ReturnType<typeof runFFmpeg> | undefined;

/**
 * The filters that convert HDR to SDR, without which the picture looks grey; none if this FFmpeg
 * lacks them.
 */
export async function toneMappingOf(video: MediaStream | undefined): Promise<string[]> {
  if (!video || !isHdr(video)) return [];
  check ??= runFFmpeg('tone-mapping-check', TONE_MAPPING_CHECK);
  return (await check).returnCode === 0 ? TONE_MAPPING : [];
}
