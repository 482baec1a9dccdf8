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
  /** Seconds. */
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

/** The addresses of its video or of its pictures. */
export function linksOf(record: WechatVideoRecord): string[] {
  if (getWechatVideoMediaKind(record) === 'image') return record.images ?? [];
  return record.video_url?.trim() ? [record.video_url] : [];
}

/** What no other post has; not every record tells it. */
function identityOf(record: WechatVideoRecord): string | undefined {
  const { object_id, object_nonce_id, video_url, cover_url } = record;
  const [id, nonce, video, cover] = [object_id, object_nonce_id, video_url, cover_url].map((text) =>
    `${text ?? ''}`.trim(),
  );
  if (id && nonce) return `object:${id}:${nonce}`;
  if (video) return `video:${video}`;
  return cover ? `cover:${cover}` : undefined;
}

/** The same for a record in every answer. */
export const getWechatVideoStableKey = (record: WechatVideoRecord): string =>
  identityOf(record) ??
  (record.create_time ? `create:${record.create_time}` : `time:${record.time ?? ''}`);

const numbers = new WeakMap<WechatVideoRecord, number>();
let lastNumber = 0;

/** Never the same for two posts, as a time can be. */
export function uniqueKeyOf(record: WechatVideoRecord): string {
  if (!numbers.has(record)) numbers.set(record, ++lastNumber);
  return identityOf(record) ?? `row:${numbers.get(record)}`;
}

export const resolutionOf = ({ width, height }: WechatVideoRecord, times: string): string =>
  width && height ? `${width}${times}${height}` : '';
