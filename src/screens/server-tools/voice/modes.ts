/*
 * Defines what differs between the two voice tools: their texts, their server calls and their
 * feedback builders. Code that knows the mode looks up its entry by key, so `startTask` needs no
 * branch per tool. The route params carry the mode as a plain string, which `isVoiceToolMode` has
 * to narrow before a lookup.
 */
import {
  buildVoiceDenoiseHistoryFailFeedbackContent,
  buildVoiceSeparationHistoryFailFeedbackContent,
  type VoiceTask,
  voiceDenoiseHistory,
  voiceDenoiseTaskCreate,
  voiceDenoiseTaskDelete,
  voiceDenoiseTaskQuery,
  voiceSeparationHistory,
  voiceSeparationTaskCreate,
  voiceSeparationTaskDelete,
  voiceSeparationTaskQuery,
} from '@/tasks';

/** The key of a mode is also the name of its upload scene, its count and its records. */
export const VOICE_TOOL_MODE_CONFIG = {
  'voice-separation': {
    title: '人声分离',
    actionName: '开始分离',
    resultHint: '人声分离的结果将在这里展示～',
    create: voiceSeparationTaskCreate,
    query: voiceSeparationTaskQuery,
    history: voiceSeparationHistory,
    remove: voiceSeparationTaskDelete,
    historyFeedback: buildVoiceSeparationHistoryFailFeedbackContent,
  },
  'voice-denoise': {
    title: '声音降噪',
    actionName: '开始降噪',
    resultHint: '降噪的结果将在这里展示～',
    create: voiceDenoiseTaskCreate,
    query: voiceDenoiseTaskQuery,
    history: voiceDenoiseHistory,
    remove: voiceDenoiseTaskDelete,
    historyFeedback: buildVoiceDenoiseHistoryFailFeedbackContent,
  },
};

export type VoiceToolMode = keyof typeof VOICE_TOOL_MODE_CONFIG;

/**
 * `Object.hasOwn` refuses inherited names: `toString` would pass an `in` check and then yield an
 * entry without texts.
 */
export const isVoiceToolMode = (mode: string | undefined): mode is VoiceToolMode =>
  !!mode && Object.hasOwn(VOICE_TOOL_MODE_CONFIG, mode);

/**
 * Texts for a screen that was opened without a valid mode. There is no `create` or `query` here,
 * so a task can't start from it.
 */
const withoutMode = {
  title: '人声分离/声音降噪',
  actionName: '开始',
  resultHint: '结果将在这里展示～',
};

export const textsOf = (mode?: VoiceToolMode) =>
  mode ? VOICE_TOOL_MODE_CONFIG[mode] : withoutMode;

export interface VoiceToolParams {
  mode?: string;
  audioPath?: string;
  /** Task that was opened from the records. */
  historyRecord?: VoiceTask;
}

declare module '@/services/routes' {
  interface Routes {
    /**
     * Adds the route to the shared `Routes` type. The params may be undefined, for which the
     * screen passes `{}` to `show`.
     */
    VoiceSeparationDenoise: VoiceToolParams | undefined;
  }
}
