/*
 * Assembles the result tabs for a sample post and keeps those that have content. File URLs are
 * built for the requested outcome, so the same post can be served normally, slowly or not at all.
 * A fixed sparse result stands beside it for links that skip this assembly.
 */
import type { Outcome } from '../host/outcomes.ts';
import { mediaAddress } from '../media/make.ts';
import type { Post } from '../samples/posts.ts';
import { describeVideo, locate, requiredHeaders } from './media.ts';

/** Returns the result tabs of a post in their order. */
export async function extractPost(post: Post, outcome: Outcome) {
  const { videos = [], images, sound, caption, tip, guarded } = post;
  // Spread into images and audio, so unguarded entries have no headers key at all. Videos get
  // theirs, or null, from describeVideo.
  const headers = guarded ? { headers: requiredHeaders } : {};
  const image = (name: string) => ({ image_url: locate(name, post, outcome), ...headers });
  // Without images of its own, a post shows the covers of its videos, and the tab's title changes
  // to match. Numbered image files start at 1.
  const gallery = images
    ? Array.from({ length: images.count }, (_, index) => image(`${images.clip}-${index + 1}.jpg`))
    : videos.map((clip) => image(`${clip}.jpg`));
  const tabs = [
    {
      info_type: 'video',
      title: '视频',
      source_list: await Promise.all(videos.map((clip) => describeVideo(clip, post, outcome))),
      notice_tip: tip ? { text: tip, dp_actions: [] } : null,
    },
    { info_type: 'image', title: images ? '图片' : '封面', source_list: gallery },
    {
      info_type: 'audio',
      title: '音频',
      source_list: sound
        ? [
            {
              audio_url: locate(`${sound}.m4a`, post, outcome),
              save_file_format: 'm4a',
              ...headers,
            },
          ]
        : [],
    },
    { info_type: 'text', title: '文案', source_list: [{ text: caption }] },
  ];
  // Empty tabs are dropped, and the tip goes with the video tab. The text tab has one entry, so it
  // remains.
  return tabs.filter(({ source_list }) => source_list.length);
}

/** A result as some platforms return it, with a URL and otherwise only nil and empty lists. */
export const barePost = {
  status: true,
  info_list: [
    {
      info_type: 'video',
      title: '视频',
      source_list: [
        {
          video_url: mediaAddress('open/kitten-480.mp4'),
          cover_url: null,
          video_duration: null,
          save_file_format: null,
          headers: null,
          video_fps_list: [
            { quality: '480P', size: null, format: null, video_url: null, video_codec: null },
          ],
        },
      ],
    },
    { info_type: 'image', title: '封面', source_list: [] },
    { info_type: 'audio', title: '音频', source_list: null },
    { info_type: 'text', title: '文案', source_list: [{ text: null }] },
  ],
  sniff_info: null,
};
