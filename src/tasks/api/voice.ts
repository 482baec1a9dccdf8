import { type ToolTaskRecord, toolTaskCalls } from './toolTasks';

export interface VoiceTaskInput {
  source_url: string;
  /** Seconds. */
  duration: number;
}

export interface VoiceTask extends ToolTaskRecord {
  ori_url?: string;
  /** Results of a separation: the voice, and the accompaniment. */
  result_voice_url?: string;
  result_bg_url?: string;
  /** Result of noise removal. */
  result_url?: string;
}

export const {
  create: voiceSeparationTaskCreate,
  query: voiceSeparationTaskQuery,
  history: voiceSeparationHistory,
  remove: voiceSeparationTaskDelete,
} = toolTaskCalls<VoiceTaskInput, VoiceTask>('/api/voice-separation/task/');

export const {
  create: voiceDenoiseTaskCreate,
  query: voiceDenoiseTaskQuery,
  history: voiceDenoiseHistory,
  remove: voiceDenoiseTaskDelete,
} = toolTaskCalls<VoiceTaskInput, VoiceTask>('/api/voice-denoise/task/');
