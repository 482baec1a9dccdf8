/*
 * Maps the id of a tool to the header button for its records and to a function that syncs the
 * count of running tasks. The launch screen looks its tool up here and shows no button for an id
 * without an entry.
 */
import type { ReactNode } from 'react';
import {
  type AudioToolHistoryType,
  AudioVideoToolRecordsHeaderButton,
  type RemoverMedium,
  syncAudioToolParsingBadge,
  syncVideoWatermarkRemoverParsingBadge,
  VideoWatermarkRemoverRecordsHeaderButton,
} from '@/tasks';

interface ToolRecords {
  button: ReactNode;
  recount(): Promise<void>;
}

const history = (type: AudioToolHistoryType): ToolRecords => ({
  button: <AudioVideoToolRecordsHeaderButton historyType={type} />,
  recount: () => syncAudioToolParsingBadge(type),
});

/**
 * Both video removal tools pass the same medium, so they share one list and one badge instead of
 * having one per tool.
 */
const removals = (medium: RemoverMedium): ToolRecords => ({
  button: <VideoWatermarkRemoverRecordsHeaderButton listMediaType={medium} />,
  recount: () => syncVideoWatermarkRemoverParsingBadge(medium),
});

/** Record screens by tool id, for tools that run on the server. */
export const toolRecords = new Map([
  ['audio_tools_voice_separation', history('voice-separation')],
  ['audio_tools_denoise', history('voice-denoise')],
  ['video_tools_ai_storyboard', history('ai-video-storyboard')],
  ['video_tools_remove_subtitle', removals('video')],
  ['video_tools_remove_video_watermark', removals('video')],
  ['image_tools_ai_image_erase', removals('image')],
]);
