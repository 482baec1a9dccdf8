import type { PageCursor } from '@/services/PagedList';

export interface DubbingEmotion {
  emotion_id: string;
  emotion_title?: string;
  emotion_icon?: string;
  demo_url?: string;
}

/** A synthetic voice, also called "anchor". */
export interface VoiceInfo {
  voice_id: string;
  voice_name: string;
  voice_avatar?: string;
  voice_head_tag_icon?: string;
  voice_des?: string;
  /** "peiyin" for a catalogue voice, "clone" for a voice of the user. */
  voice_type?: string;
  tag_list?: string[] | string[][];
  /** The first is the default. */
  emotion_list?: DubbingEmotion[];
  support_srt?: boolean;
  sample_rate_list?: { rate: number }[];
  support_narration_mode?: boolean;
}

export interface VoiceGroup {
  group_id: string;
  title: string;
  /**
   * "favorite", "clone" and "template" belong to the user; all others are groups of the catalogue.
   */
  group_type?: string;
  icon?: string;
}

export interface DubbingConfig {
  default_voice?: { voice_info?: VoiceInfo };
  voice_group_list?: VoiceGroup[];
}

export interface DubbingMusic {
  source_id: number;
  title: string;
  source_url?: string;
  cover_url?: string;
  /** Seconds. */
  duration?: number;
  is_favorite?: boolean;
}

export interface Page<Item> {
  list?: Item[];
  cursor?: PageCursor;
}

export const TaskStatus = { generating: 0, done: 1, failed: 2 } as const;

export interface DubbingTask {
  task_id: string;
  task_status: number;
  fail_reason?: string;
  /** The script with its tags. */
  text?: string;
  /** Unix seconds. */
  create_time?: number;
  result_url?: string;
  srt_url?: string;
  voice_id?: string;
  voice_info?: VoiceInfo;
  emotion_id?: string;
  is_trial?: number;
  peiyin_type?: string;
  consumed_char_count?: number;
  peiyin_config?: {
    voice?: {
      speed_rate?: number;
      volume_rate?: number;
      pitch_rate?: number;
      quality?: number;
      enhance_model?: number;
    };
    background?: {
      bg_name?: string;
      bg_volume_rate?: number;
      fade_in_time?: number;
      fade_out_time?: number;
      start_gap_time?: number;
      end_gap_time?: number;
      bg_start_time?: number;
      bg_end_time?: number;
      loop?: number;
    };
    gpt?: { sentence_cut_model?: number };
  };
}

/** A script stored on the server. */
export interface DubbingScript {
  /** Undefined until it is saved for the first time. */
  text_id?: string;
  /** The script with its tags. */
  text?: string;
  voice_id?: string;
  voice_info?: VoiceInfo;
  emotion_id?: string;
  speed_rate?: number;
  volume_rate?: number;
  pitch_rate?: number;
  /** Unix seconds. */
  update_time?: number;
}
