import { setTimeout as wait } from 'node:timers/promises';
import { type ClipName, clips } from '../../scenes/clips.ts';
import type { Outcome } from '../host/outcomes.ts';
import { mediaAddress, sizeOf } from '../media/make.ts';
import type { Post, Quality } from '../samples/posts.ts';

/**
 * Milliseconds to wait for a sample that is still being created, far below the app's time-out for a
 * response. Its size is unknown then, as with some platforms.
 */
const LONGEST_WAIT = 10_000;

/** Headers required for guarded files. */
export const requiredHeaders = { Referer: 'https://www.qiantan.example.com/' };

/**
 * Returns a URL whose first folder determines how the file is served: at once, slowly, only with
 * headers, or never.
 */
export function locate(name: string, { guarded }: Post, outcome: Outcome): string {
  const manner = outcome === 'slow' || outcome === 'gone' ? outcome : guarded ? 'guarded' : 'open';
  return mediaAddress(`${manner}/${name}`);
}

async function describeQuality(clip: ClipName, quality: Quality, place: (name: string) => string) {
  const file = `${clip}-${quality.file}`;
  const [unit = ''] = file.split('/');
  return {
    quality: quality.name,
    size: await Promise.race([sizeOf(unit), wait(LONGEST_WAIT, null, { ref: false })]),
    format: file.split('.').pop()!,
    video_url: place(file),
    audio_url: quality.silent ? place(`${clip}.m4a`) : null,
    is_silence: !!quality.silent,
    is_default_quality: !!quality.isDefault,
    video_codec: file.includes('.webm') ? 'vp9' : 'h264',
    audio_codec: quality.silent ? null : 'aac',
    notice: quality.notice ?? null,
  };
}

export async function describeVideo(clip: ClipName, post: Post, outcome: Outcome) {
  const place = (name: string) => locate(name, post, outcome);
  const video_fps_list = await Promise.all(
    (post.qualities ?? []).map((quality) => describeQuality(clip, quality, place)),
  );
  const recommended = video_fps_list.find((quality) => quality.is_default_quality);
  return {
    video_url: recommended?.video_url ?? place(`${clip}-720.mp4`),
    cover_url: place(`${clip}.jpg`),
    save_file_format: 'mp4',
    video_duration: clips[clip].seconds,
    headers: post.guarded ? requiredHeaders : null,
    video_fps_list: video_fps_list.length ? video_fps_list : null,
  };
}
