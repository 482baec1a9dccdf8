/*
 * Generates pages of an author's works from a few repeating topics instead of stored entries. An
 * entry depends only on the author, the key and its index, so it stays the same however the list
 * is paged. Depending on the author, entries are complete results or just links that still have to
 * be extracted.
 */
import { mediaAddress } from '../media/make.ts';
import { picture } from '../pictures/picture.ts';
import { type Author, categories, topics } from '../samples/authors.ts';

const day = 24 * 3600;

/**
 * Numbers count down, newest first: with 30 works, index 0 is number 30. Works share the topics'
 * files, and the query keeps their URLs distinct.
 */
function work(author: Author, key: string, index: number) {
  const number = author.works - index;
  const { clip, caption } = topics[index % topics.length]!;
  const media = (file: string) => `${mediaAddress(`open/${clip}${file}`)}?work=${key}-${number}`;
  return { clip, number, caption: `${caption}（第 ${number} 期）`, media };
}

/**
 * Covers variants the app has to handle: camping works have no video, and the share count is null
 * when the number is divisible by 3.
 */
function parsedWork(author: Author, key: string, index: number) {
  const { number, caption, media, clip } = work(author, key, index);
  const images = { info_type: 'image', title: '封面', source_list: [{ image_url: media('.jpg') }] };
  const video = { video_url: media('-480.mp4'), cover_url: media('.jpg'), save_file_format: 'mp4' };
  return {
    status: true,
    info_list: [
      ...(clip === 'camping' ? [] : [{ info_type: 'video', title: '视频', source_list: [video] }]),
      images,
      { info_type: 'text', title: '文案', source_list: [{ text: caption }] },
    ],
    extra: {
      uid: `${key}-${number}`,
      create_time: 1_765_000_000 - index * day,
      like_count: ((number * 7919) % 90_000) + 120,
      comment_count: (number * 131) % 4000,
      share_count: number % 3 ? (number * 37) % 1200 : null,
    },
  };
}

function pendingWork(author: Author, key: string, index: number) {
  const { number, caption, media, clip } = work(author, key, index);
  // Indexes 4, 9, 14 and so on get a link marked to fail.
  const outcome = index % 5 === 4 ? 'fail' : 'ok';
  return {
    video_url: `https://www.zhiyuan.example.com/${outcome}/${clip}?work=${number}`,
    title: caption,
    cover_url: media('.jpg'),
  };
}

/** Returns a page of an author's works. The cursor comes from the previous page. */
export function extractHomepage(key: string, author: Author, cursor: unknown, category?: unknown) {
  const { offset = 0 } = (cursor ?? {}) as { offset?: number };
  const shown = category && category !== categories[0]!.category ? 6 : author.works;
  // With 45 works and pages of 20, offset 40 ends at 45 and has_more is false. An offset beyond
  // the end gives an empty list.
  const end = Math.min(offset + author.pageSize, shown);
  const describe = author.pending ? pendingWork : parsedWork;
  return {
    source_type: author.pending ? 'profile_pending' : 'profile',
    list: Array.from({ length: Math.max(end - offset, 0) }, (_, index) =>
      describe(author, key, offset + index),
    ),
    cursor_info: { has_more: end < shown, offset: end },
    author_info: { name: author.name, avatar: picture('avatar', { text: author.name }) },
  };
}
