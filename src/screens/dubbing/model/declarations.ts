// Adds the routes, events and storage keys of this feature.
import type { DubbingSoundEffect, Range, ScriptContents } from '../script/contents';
import type { DubbingConfig, DubbingMusic, DubbingScript, DubbingTask, VoiceInfo } from './types';

declare module '@/services/routes' {
  interface Routes {
    Dubbing: { voice_info?: VoiceInfo; tab?: number } | undefined;
    DubbingBatchPause: { contents?: ScriptContents } | undefined;
    DubbingCorrect: { contents?: ScriptContents } | undefined;
    DubbingScriptEdit: { script?: DubbingScript } | undefined;
    DubbingAnchor: { cateType?: 'clone' | 'template'; navigateToDubbing?: boolean } | undefined;
    DubbingEffect: Range;
    DubbingPreview: { task: DubbingTask };
  }
}

declare module '@/services/emitter' {
  interface AppEvents {
    /** `start` and `end` are whole seconds. */
    dubbingMusicChange: { music: DubbingMusic; start: number; end: number; volume: number };
    dubbingEffectChange: DubbingSoundEffect & Range;
    dubbingToolbarVisibleChange: boolean;
    dubbingConfigLoaded: { defaultAnchor?: VoiceInfo };
  }
}

declare module '@/services/storage/keys' {
  interface StoredValues {
    'dubbing-config': DubbingConfig;
    'tab-dubbing': number;
    /** The emotion selected last in the list of voices, or an empty id. */
    'dubbing-voice-emotion': { voice_id: string; emotion_id: string };
    'dubbing-last-pause-ms': number;
  }
}
