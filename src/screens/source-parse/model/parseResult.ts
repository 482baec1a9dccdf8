import type { DeepLinkAction } from '@/services/deepLinks';
import type { GuideFields } from './guides';

/** One quality of a video. */
export interface VideoFpsItem {
  /** Its name, often with the resolution in parentheses. */
  quality?: string;
  /** Bytes. */
  size?: number;
  /** Extension of this quality's file. */
  format?: string;
  video_url?: string;
  /** Its sound, when that is kept apart. */
  audio_url?: string;
  is_silence?: boolean;
  /** The one that the server recommends. */
  is_default_quality?: boolean;
  video_codec?: string;
  audio_codec?: string;
  notice?: string;
}

/** One medium; its kind decides which fields it has. */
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
  /** What the media server demands with every request for this medium and its cover. */
  headers?: Record<string, string>;
}

export interface NoticeTip {
  /** May hold the tags of `RichText`. */
  text: string;
  dp_actions?: DeepLinkAction[];
}

/** A piece of the page that explains a failed link. */
export interface NoticeBlock {
  /** "text", "image", "video" or "button"; anything else draws nothing. */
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

/** One tab of a result. Guides, which the configuration brings, are tabs of the same shape. */
export interface SourceInfoItem extends GuideFields {
  /** A `SourceKind`, "notice", or the kind of a guide. */
  info_type: string;
  title: string;
  /** Missing in guides and notices. */
  source_list?: SourceItem[];
  notice?: string;
  notice_tip?: NoticeTip;
  notice_list?: NoticeBlock[];
  tab_color?: string;
  tab_inactive_color?: string;
}

/** What the results of a post and the works of a homepage have in common. */
export interface WithInfoList {
  info_list?: SourceInfoItem[];
}

/** A work of an author's homepage that came with its media. */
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

/** A work of an author's homepage that needs an extraction of its own. */
export interface PendingWork {
  video_url: string;
  title?: string;
  cover_url?: string;
}

/** Sent back as it came to get the next page. */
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
  /** The page may be opened in the browser that looks for media. */
  is_can_sniff?: boolean;
  url?: string;
}

/** What the server found behind a link. */
export interface SourceParseInfo extends WithInfoList {
  status?: boolean;
  api_source?: string;
  platform_type?: string;
  /** Of an author's homepage. */
  profile?: ParsedProfile;
  sniff_info?: SniffInfo;
}
