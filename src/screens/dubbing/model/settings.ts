export interface DubbingSettings {
  /** Percent of the normal speed. */
  speed_rate: number;
  volume_rate: number;
  pitch_rate: number;
  /** 0 means 24 kHz, 1 means 48 kHz. */
  quality: number;
  gen_srt: boolean;
  audio_type: string;
  narration_mode: string;
  background_music_volume: number;
  // This field and the next ones up to `bg_end_time` are in seconds.
  bg_fade_in_duration: number;
  bg_fade_out_duration: number;
  /** Silence before the speech. */
  bg_start_delay: number;
  /** Silence after the speech. */
  bg_end_early: number;
  bg_start_time: number;
  bg_end_time: number;
  /** 1 or 0. */
  bg_loop: number;
}

export const defaultSettings: Readonly<DubbingSettings> = {
  speed_rate: 100,
  volume_rate: 100,
  pitch_rate: 0,
  quality: 0,
  gen_srt: false,
  audio_type: 'wav',
  narration_mode: 'close',
  background_music_volume: 100,
  bg_fade_in_duration: 0,
  bg_fade_out_duration: 0,
  bg_start_delay: 0,
  bg_end_early: 0,
  bg_start_time: 0,
  bg_end_time: 0,
  bg_loop: 0,
};

export const formatSpeed = (speedRate: number): string => `${(speedRate / 100).toFixed(1)}x`;
