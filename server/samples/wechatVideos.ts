/*
 * Computes a page of sample posts from their numbers, without storing any. Numbers count down from
 * `total` to 1, and the number determines a post's topic, ids and time.
 */
import { clips } from '../../scenes/clips.ts';
import { mediaAddress } from '../media/make.ts';
import { frameOf } from '../media/recipes.ts';
import { picture } from '../pictures/picture.ts';
import { topics } from './authors.ts';

/**
 * Months count from 0, so 10 is November. Post 1 follows five hours later, at 17:00 UTC.
 */
const firstTime = Date.UTC(2025, 10, 20, 12);
const hour = 3_600_000;

/** Returns videos that were forwarded to the service's account, newest first. */
export function wechatVideos(total: number, page: number, size: number) {
  // Pages count from 1.
  const from = (page - 1) * size;
  // With 25 posts and a size of 20, page 2 has 5 entries and page 3 has none.
  const count = Math.max(Math.min(size, total - from), 0);
  const list = Array.from({ length: count }, (_, index) => {
    const number = total - from - index;
    const { clip, caption } = topics[number % topics.length]!;
    // Clips repeat, so the number keeps the addresses of different posts distinct.
    const media = (file: string) => `${mediaAddress(`open/${clip}${file}`)}?forwarded=${number}`;
    const isGallery = clip === 'camping';
    return {
      object_id: `${14_000_000 + number}`,
      object_nonce_id: `n${number}`,
      media_type: isGallery ? 'image' : 'video',
      video_url: isGallery ? '' : media('-480.mp4'),
      images: isGallery ? [1, 2, 3].map((n) => media(`-${n}.jpg`)) : [],
      cover_url: media('.jpg'),
      title: caption,
      nickname: '海边的老陈',
      avatar: picture('avatar', { text: '海' }),
      duration: isGallery ? null : clips[clip].seconds,
      // WeChat doesn't provide these fields for every post.
      ...(number % 5
        ? { ...frameOf(clips[clip], 480), filesize: clips[clip].seconds * 96_000 }
        : {}),
      time: new Date(firstTime + number * 5 * hour).toISOString().slice(0, 16).replace('T', ' '),
    };
  });
  return { list, has_more: from + count < total };
}
