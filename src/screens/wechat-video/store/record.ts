/** A post that the user has forwarded to the service's WeChat account. */
export interface WechatVideoRecord {
  object_id?: string;
  object_nonce_id?: string;
  video_url?: string;
  images?: string[];
  media_type?: string;
  cover_url?: string;
  /** The caption. */
  title?: string;
  nickname?: string;
  avatar?: string;
  /** In seconds. */
  duration?: number;
  filesize?: number;
  width?: number;
  height?: number;
  time?: string;
  create_time?: string | number;
}

export function getWechatVideoMediaKind(record: WechatVideoRecord): 'image' | 'video' {
  const hasOnlyImages = !!record.images?.length && !record.video_url?.trim();
  return record.media_type?.toLowerCase() === 'image' || hasOnlyImages ? 'image' : 'video';
}

/** Returns the URLs of its video or pictures. */
export function linksOf(record: WechatVideoRecord): string[] {
  if (getWechatVideoMediaKind(record) === 'image') return record.images ?? [];
  return record.video_url?.trim() ? [record.video_url] : [];
}

/** Returns a unique id of the post. Some records lack one. */
function identityOf(record: WechatVideoRecord): string | undefined {
  const { object_id, object_nonce_id, video_url, cover_url } = record;
  const [id, nonce, video, cover] = [object_id, object_nonce_id, video_url, cover_url].map((text) =>
    `${text ?? ''}`.trim(),
  );
  if (id && nonce) return `object:${id}:${nonce}`;
  if (video) return `video:${video}`;
  return cover ? `cover:${cover}` : undefined;
}

/** Returns a key that is the same in every response. */
export const getWechatVideoStableKey = (record: WechatVideoRecord): string =>
  identityOf(record) ??
  (record.create_time ? `create:${record.create_time}` : `time:${record.time ?? ''}`);

const numbers = new WeakMap<WechatVideoRecord, number>();
let lastNumber = 0;

/** Returns a key that is never shared by two posts, unlike their time. */
export function uniqueKeyOf(record: WechatVideoRecord): string {
  if (!numbers.has(record)) numbers.set(record, ++lastNumber);
  return identityOf(record) ?? `row:${numbers.get(record)}`;
}

export const resolutionOf = ({ width, height }: WechatVideoRecord, times: string): string =>
  width && height ? `${width}${times}${height}` : '';
