import type { DeepLinkAction } from '@/services/deepLinks';
import type { GuideFields } from './guides';

/** A quality of a video. */
export interface VideoFpsItem {
  /** Name, often followed by the resolution in parentheses. */
  quality?: string;
  /** Bytes. */
  size?: number;
  /** Extension of this quality's file. */
  format?: string;
  video_url?: string;
  /** URL of the separate sound, if there is one. */
  audio_url?: string;
  is_silence?: boolean;
  /** True for the quality that the server recommends. */
  is_default_quality?: boolean;
  video_codec?: string;
  notice?: string;
}

/** A media file or text. Its fields depend on the tab's type. */
export interface SourceItem {
  video_url?: string;
  cover_url?: string;
  /** Seconds. */
  video_duration?: number;
  /** Best quality first. */
  video_fps_list?: VideoFpsItem[];
  image_url?: string;
  audio_url?: string;
  text?: string;
  /** Extension of the saved file. */
  save_file_format?: string;
  /** HTTP headers that the media server requires for the file and its cover. */
  headers?: Record<string, string>;
}

export interface NoticeTip {
  /** Rich text, see `RichText`. */
  text: string;
  dp_actions?: DeepLinkAction[];
}

/** A block of the explanation for a failed link. */
export interface NoticeBlock {
  /** "text", "image", "video" or "button"; other types are not rendered. */
  type: string;
  text?: string;
  image_url?: string;
  video_url?: string;
  cover_url?: string;
  coverUrl?: string;
  dp_actions?: DeepLinkAction[];
  /** "section_title", "body", "muted" or "bullet". */
  notice_style?: string;
  skip_line_badge?: boolean;
  button_colors?: string[];
  text_color?: string;
}

export type SourceKind = 'video' | 'image' | 'audio' | 'text';

/** For `request`: the fields of a `SourceInfoItem` with text. */
export const postTexts = [
  'title',
  'text',
  'notice',
  'quality',
  'format',
  'save_file_format',
  'video_codec',
] as const;

/** A tab of a result. The guides in the configuration have the same structure. */
export interface SourceInfoItem extends GuideFields {
  /** A `SourceKind`, "notice", or the type of a guide. */
  info_type: string;
  title: string;
  /** Undefined for guides and notices. */
  source_list?: SourceItem[];
  notice?: string;
  notice_tip?: NoticeTip;
  notice_list?: NoticeBlock[];
  tab_color?: string;
  tab_inactive_color?: string;
}

/** Common to the results of posts and the works of homepages. */
export interface WithInfoList {
  info_list?: SourceInfoItem[];
}

/** A work of an author's homepage, including its media. */
export interface SourceParseProfileItem extends WithInfoList {
  extra?: {
    uid?: string;
    /** Unix seconds. */
    create_time?: number;
    like_count?: number;
    comment_count?: number;
    share_count?: number;
  };
}

/** A work of an author's homepage that has to be parsed separately. */
export interface PendingWork {
  video_url: string;
  title?: string;
  cover_url?: string;
}

/** Sent back unchanged to request the next page. */
export interface ProfileCursor {
  has_more?: boolean;
  [key: string]: unknown;
}

interface ProfilePage<Type extends string, Work> {
  source_type: Type;
  list?: Work[];
  cursor_info?: ProfileCursor;
  author_info?: { name?: string; avatar?: string };
}
export type ParsedProfile =
  ProfilePage<'profile', SourceParseProfileItem> | ProfilePage<'profile_pending', PendingWork>;

export interface SniffInfo {
  /** Whether the page can be opened in the browser that detects media. */
  is_can_sniff?: boolean;
  url?: string;
}

/** The result of parsing a link. */
export interface SourceParseInfo extends WithInfoList {
  status?: boolean;
  api_source?: string;
  platform_type?: string;
  /** Only for an author's homepage. */
  profile?: ParsedProfile;
  sniff_info?: SniffInfo;
}
