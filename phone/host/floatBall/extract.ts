/*
 * Asks the app's server what a shared text contains and turns the answer into a list of
 * downloadable media. `parse` sends the encrypted request and decrypts the answer; `extract` first
 * checks the codes, then collects the sources by type and picks what the user wants. Since any
 * field of the answer may be missing or null, each access has a fallback.
 */
import type { KeyValueConstants } from '../../../src/platform/contracts/KeyValue.ts';
import type { QuickFloatDownloadTypes } from '../../../src/platform/contracts/RNQuickFloat.ts';
import { decryptResponse, encryptParams } from '../../../src/services/crypto.ts';
import keyValue from '../../modules/KeyValue.ts';
import { fail } from '../fail.ts';

type Nil<T> = { [K in keyof T]?: T[K] | null };

type Source = Nil<{
  video_url: string;
  cover_url: string;
  image_url: string;
  text: string;
  headers: Record<string, string>;
  video_fps_list: Nil<{ video_url: string; audio_url: string; is_silence: boolean }>[];
}>;

type Answer = Nil<{
  code: number;
  msg: string;
  data: Nil<{
    source_info: Nil<{
      status: boolean;
      info_list: Nil<{ info_type: string; source_list: Source[] }>[];
    }>;
  }>;
}>;

export interface Medium {
  type: 'photo' | 'video';
  url: string;
  /** The separate audio track of a silent video. */
  soundUrl?: string;
  headers: Record<string, string>;
}

async function parse(content: string, token: string): Promise<Answer> {
  const { values } = keyValue.constants!() as unknown as KeyValueConstants;
  const { API_URL, XXTEA_ENCRYPT_KEY = '', XXTEA_DECRYPT_KEY = '' } = process.env;
  const params = { platform: 'android', package: 'tamble', logined: true, token, content };
  // A host stored by the user goes before the configured one; an empty value counts as none.
  const answer = await fetch(`${values['custom-api-host'] || API_URL}/api/source-parse/mix`, {
    method: 'POST',
    body: encryptParams(params, XXTEA_ENCRYPT_KEY),
    signal: AbortSignal.timeout(30_000),
  });
  return decryptResponse(await answer.text(), XXTEA_DECRYPT_KEY) as Answer;
}

/**
 * Finds the quality with the same URL as the video itself. Only if that one is marked as silent
 * does its audio track count; in other cases the result is undefined and the video is saved as it
 * is.
 */
const soundOf = ({ video_url, video_fps_list }: Source) =>
  video_fps_list?.find((quality) => quality.video_url === video_url && quality.is_silence)
    ?.audio_url ?? undefined;

/**
 * Extracts a shared post's caption and its media of the wanted types. Rejects with "LOGIN", or with
 * "REFUSED" and a message for the user.
 */
export async function extract(content: string, token: string, wanted: QuickFloatDownloadTypes) {
  const { code, msg, data } = await parse(content, token);
  // This comes before the general refusal, because 100 is also different from 200 and the caller
  // treats an ended login differently.
  if (code === 100) throw fail('LOGIN', 'The login has ended');
  const info = data?.source_info;
  if (code !== 200 || !info?.status) {
    // The server's message is used only with an error code. With code 200 and a false status, or
    // with an empty message, the general text appears.
    throw fail('REFUSED', (code !== 200 && msg) || '提取失败，请检查链接后重试');
  }
  const sourcesOf = (type: string) =>
    (info.info_list ?? []).flatMap((tab) => (tab.info_type === type && tab.source_list) || []);
  const mediaOf = (sources: Source[], field: `${'video' | 'cover' | 'image'}_url`): Medium[] =>
    sources.flatMap((source) => {
      const [url, headers] = [source[field] ?? '', source.headers ?? {}];
      // Skips sources without this field as well as URLs that are not HTTP.
      if (!/^https?:\/\//i.test(url)) return [];
      return field === 'video_url'
        ? { type: 'video', url, headers, soundUrl: soundOf(source) }
        : { type: 'photo', url, headers };
    });

  const videos = mediaOf(sourcesOf('video'), 'video_url');
  const covers = mediaOf(sourcesOf('video'), 'cover_url');
  // The server lists the covers of a video again as pictures.
  const images = mediaOf(sourcesOf('image'), 'image_url').filter(
    ({ url }) => !covers.some((cover) => cover.url === url),
  );
  // Without videos, the first picture serves as the cover, but only if the pictures themselves are
  // not wanted. For a post of three pictures, "cover" alone gives the first one; "cover" and
  // "images" give the three without a duplicate.
  const coversWanted = videos.length || wanted.images ? covers : images.slice(0, 1);
  return {
    caption: sourcesOf('text')[0]?.text ?? '',
    media: [
      ...(wanted.video ? videos : []),
      ...(wanted.images ? images : []),
      ...(wanted.cover ? coversWanted : []),
    ],
  };
}
