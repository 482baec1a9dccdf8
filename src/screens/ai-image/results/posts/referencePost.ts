/*
 * Reads the reference post out of loosely typed content and prepares it for display. The link line
 * falls back from the address in the shared text to its first line, and then to the link of the
 * content itself. Groups without entries are dropped.
 */
import type { SourceInfoItem } from '@/screens/source-parse';
import { type Fields, fieldsOf, linkOf, posterOf, textOf, textsOf } from '../../model/content';

/** The existing post that a comparison post is based on. */
export interface ReferencePost {
  titleLine: string;
  linkLine: string;
  posterUri: string;
  infoList: SourceInfoItem[];
}

export function referencePostOf(content: Fields): ReferencePost {
  const post = fieldsOf(content.link_parse);
  const shareText = textOf(post.link_url);
  const [firstLine] = textsOf(shareText.split('\n'));
  const address = /https?:\/\/\S+/i.exec(shareText)?.[0].replace(/[,，。；;]+$/, '');
  const images = textsOf(post.image_list).map((image_url) => ({ image_url }));
  const captions = textsOf([post.text]).map((text) => ({ text }));
  return {
    titleLine: firstLine ?? '对标链接',
    linkLine: address ?? firstLine ?? linkOf(content),
    posterUri: posterOf(post),
    infoList: [
      { info_type: 'image', title: '图片', source_list: images },
      { info_type: 'text', title: '文案', source_list: captions },
    ].filter(({ source_list }) => source_list.length),
  };
}
