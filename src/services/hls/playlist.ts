import type { UnpackOptions } from '@/platform/contracts/Segments';
import { resolveWebUrl } from '../webAddresses';

/** A byte range of the stream, and its encryption. */
export interface Resource {
  url: string;
  range?: UnpackOptions['range'];
  /** `uri` is an HTTP URL, or a "data:" URL that contains the key. */
  key?: { uri: string; iv: string };
  /** Duration; undefined for an initialization section. */
  seconds?: number;
}

export interface Segment extends Resource {
  sequence: number;
  /** Its timestamps and encoding may differ from those of the previous segment. */
  isDiscontinuous: boolean;
  /** The initialization section that is required to decode the segment. */
  init?: Resource;
}

export interface MediaPlaylist {
  segments: Segment[];
  /** True if no further segments will be added. */
  isEnded: boolean;
  /** Maximum duration of a segment in seconds. */
  targetDuration: number;
}

interface Line {
  /** Without the prefix "#EXT-X-" or "#EXT"; empty for a URL. */
  tag: string;
  value: string;
}

export const isPlaylist = (text: string): boolean => text.trimStart().startsWith('#EXTM3U');

/** Only accepts HTTP URLs, so that a playlist cannot refer to local files. */
export function resolveAddress(address: string, base: string): string {
  const url = resolveWebUrl(address, base);
  if (!url) throw new Error('播放列表含有无效的地址');
  return url;
}

const linesOf = (text: string): Line[] =>
  text.split(/[\r\n]+/).flatMap((whole) => {
    const line = whole.trim();
    if (!line.startsWith('#')) return line ? { tag: '', value: line } : [];
    const [, tag, value = ''] = /^#EXT(?:-X-)?([A-Z-]+):?(.*)/.exec(line) ?? [];
    return tag ? { tag, value } : [];
  });

const attributesOf = (value: string): Record<string, string | undefined> =>
  Object.fromEntries(
    [...value.matchAll(/([A-Z\d-]+)=(?:"([^"]*)"|([^,]*))/g)].map(([, name, quoted, plain]) => [
      name,
      quoted ?? plain?.trim(),
    ]),
  );

/**
 * Returns the playlist URLs of the best variant and of its separate sound, or null if the text
 * lists no variants.
 */
export function chooseVariant(text: string, base: string): { main: string; sound?: string } | null {
  const lines = linesOf(text);
  const variants = lines.flatMap(({ tag, value }, index) => {
    const address = tag === 'STREAM-INF' && lines.slice(index).find((line) => !line.tag)?.value;
    if (!address) return [];
    const { RESOLUTION = '', BANDWIDTH, AUDIO } = attributesOf(value);
    const [width = 0, height = 0] = RESOLUTION.split(/x/i).map(Number);
    return { address, pixels: width * height || 0, rate: Number(BANDWIDTH) || 0, group: AUDIO };
  });
  const [best] = variants.sort((one, other) => other.pixels - one.pixels || other.rate - one.rate);
  if (!best) return null;
  const sounds = lines
    .filter(({ tag }) => tag === 'MEDIA')
    .map(({ value }) => attributesOf(value))
    .filter((media) => media.TYPE === 'AUDIO' && media['GROUP-ID'] === best.group);
  // Without a URL, the sound is part of the variant.
  const { URI } = sounds.find((media) => media.DEFAULT === 'YES') ?? sounds[0] ?? {};
  return { main: resolveAddress(best.address, base), sound: URI && resolveAddress(URI, base) };
}

/** Parses "length@offset". Without an offset, the range follows the previous one. */
function rangeOf(text: string | undefined, before?: Resource['range']): Resource['range'] {
  if (!text) return undefined;
  const next = before ? before.offset + before.length : 0;
  const [length = 0, offset = next] = text.split('@').map(Number);
  return { offset, length };
}

/** There may be several keys, one for each DRM system; only the unprotected one is supported. */
function keyOf(tags: string[], sequence: number, base: string): Resource['key'] {
  const keys = tags.map(attributesOf).filter(({ METHOD }) => METHOD !== 'NONE');
  if (!keys.length) return undefined;
  const { METHOD, URI, IV } =
    keys.findLast(({ KEYFORMAT = 'identity' }) => KEYFORMAT === 'identity') ?? {};
  if (METHOD !== 'AES-128' || !URI) throw new Error('视频已加密，无法下载');
  return {
    uri: URI.startsWith('data:') ? URI : resolveAddress(URI, base),
    iv: (IV?.replace(/^0x/i, '') ?? sequence.toString(16)).padStart(32, '0'),
  };
}

export function parseMediaPlaylist(text: string, base: string): MediaPlaylist {
  const segments: Segment[] = [];
  let [sequence, targetDuration, isEnded, isDiscontinuous] = [0, 0, false, false];
  let keys: string[] = [];
  let areKeysUsed = false;
  let byteRange: string | undefined;
  let init: Resource | undefined;
  let seconds = 0;
  const resourceAt = (address: string, range: Resource['range']): Resource => {
    areKeysUsed = true;
    return { url: resolveAddress(address, base), range, key: keyOf(keys, sequence, base) };
  };

  for (const { tag, value } of linesOf(text)) {
    if (tag === 'MEDIA-SEQUENCE') sequence = Number(value) || 0;
    else if (tag === 'TARGETDURATION') targetDuration = Number(value) || 0;
    else if (tag === 'ENDLIST' || (tag === 'PLAYLIST-TYPE' && value === 'VOD')) isEnded = true;
    else if (tag === 'DISCONTINUITY') isDiscontinuous = true;
    else if (tag === 'INF') seconds = Number.parseFloat(value) || 0;
    else if (tag === 'BYTERANGE') byteRange = value;
    else if (tag === 'KEY') {
      keys = areKeysUsed || value.includes('METHOD=NONE') ? [value] : [...keys, value];
      areKeysUsed = false;
    } else if (tag === 'MAP') {
      const { URI = '', BYTERANGE } = attributesOf(value);
      init = resourceAt(URI, rangeOf(BYTERANGE));
    } else if (!tag) {
      const resource = resourceAt(value, rangeOf(byteRange, segments.at(-1)?.range));
      segments.push({ ...resource, sequence: sequence++, seconds, isDiscontinuous, init });
      [byteRange, seconds, isDiscontinuous] = [undefined, 0, false];
    }
  }
  return { segments, isEnded, targetDuration };
}

/** Ignores the query, because it may contain a new signature in each response. */
export const initSegmentId = (init: Resource | undefined): string =>
  init ? JSON.stringify([init.url.replace(/\?.*/, ''), init.range]) : '';

const isContinued = (one: Segment, other: Segment): boolean =>
  !other.isDiscontinuous &&
  other.sequence === one.sequence + 1 &&
  initSegmentId(one.init) === initSegmentId(other.init);

/** Splits segments at discontinuities, as one file can only contain what lies between them. */
export function splitSegments(segments: Segment[]): Segment[][] {
  const stretches: Segment[][] = [];
  for (const [at, segment] of segments.entries()) {
    if (at && isContinued(segments[at - 1]!, segment)) stretches.at(-1)!.push(segment);
    else stretches.push([segment]);
  }
  return stretches;
}
