/*
 * Builds small works for tests, so that a test can name a work by one word and later recognise it.
 * `work` puts that name into the video address, the caption and the `uid`, and `captionsOf` reads
 * it back.
 */
import type { PendingWork, SourceParseProfileItem } from '../../model/parseResult';

const address = (name: string) => `https://media.example.com/${name}`;

/** A work of a homepage with one video. */
export const work = (name: string, create_time = 1): SourceParseProfileItem => ({
  info_list: [
    { info_type: 'video', title: '视频', source_list: [{ video_url: address(`${name}.mp4`) }] },
    { info_type: 'text', title: '文案', source_list: [{ text: name }] },
  ],
  extra: { uid: name, create_time },
});

export const waitingWork = (name: string): PendingWork => ({
  video_url: address(name),
  title: name,
  cover_url: '',
});

/**
 * Index 1 is the text tab that `work` adds after the video. A missing tab gives undefined instead
 * of throwing.
 */
export const captionsOf = (works: SourceParseProfileItem[]): (string | undefined)[] =>
  works.map((item) => item.info_list?.[1]?.source_list?.[0]?.text);
