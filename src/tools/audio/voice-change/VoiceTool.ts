/*
 * Holds the state for changing the voice in a sound or a video. Opening takes the path from the
 * route or asks for a sound, and loading then turns it into a Sound, for a video by extracting its
 * track to an MP3 first. Starting applies the selected effect to that Sound and keeps the result
 * as a draft, which the user may save later. Selecting another effect discards the draft, so the
 * two stay in step.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import {
  extractAudioForVoiceChange,
  getVoiceChangeEffect,
  type MediaInput,
  type VoiceChangeEffect,
} from '@/media';
import type { MediaAsset } from '@/media/picker';
import { replace } from '@/services/navigation';
import { toolItemConfig } from '@/tasks';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { pickAudioOrLeave } from '@/tools/common/sound/pickAudio';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { AUDIO, getFileExtension, VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { Draft } from '../common/Draft';
import { parseVoiceEffectIconsMap } from './effects';
import { voiceJob } from './voiceJob';

/** The sound to be changed: the input itself, or the sound track of a video. */
interface Sound {
  file: InputFile;
  input: MediaInput;
  /** In bytes. */
  size: number;
}

/**
 * An explicit type wins over the extension. Without one, the empty fallback makes an unknown
 * extension falsy, so the file counts as a sound.
 */
const isVideoMedia = (uri: string, mediaType?: string): boolean =>
  mediaType === 'video' ||
  (mediaType !== 'audio' && !!getFileExtension(uri, { ...VIDEO, fallback: '' }));

export class VoiceTool {
  readonly visit = new ToolVisit(AUDIO);
  readonly exporting = new ToolExport(this.visit);
  readonly draft = new Draft(this, {
    made: '变声成功',
    failed: '变声失败',
    missing: '变声后的文件不存在',
  });
  input?: InputFile = undefined;
  sound?: Sound = undefined;
  extracting = false;
  hasFailed = false;
  /**
   * Stands for no change, so canStart stays false until the user selects something else.
   */
  selectedEffect = getVoiceChangeEffect('original')!;
  private readonly config = toolItemConfig('audio_tools_video_change', { silent: true });

  constructor(private readonly params: ToolRouteParams<'AudioChangeVoice'>) {
    // References keep the objects themselves instead of observable copies, and handleEffectChange
    // relies on that when it compares effects by identity.
    makeAutoObservable<this, 'params'>(
      this,
      { params: false, sound: observableRef, selectedEffect: observableRef },
      { autoBind: true },
    );
  }

  get needsInput(): boolean {
    return !this.input;
  }

  get isVideo(): boolean {
    return this.input?.kind === VIDEO;
  }

  get canStart(): boolean {
    return !!this.sound && this.selectedEffect.id !== 'original';
  }

  get effectIconUris(): Record<string, string> {
    return parseVoiceEffectIconsMap(this.config.value?.tool_feature_config?.voice_effect_icons);
  }

  /**
   * False as soon as one picture is known, so loading the configuration again doesn't hide the
   * pictures.
   */
  get iconsLoading(): boolean {
    return this.config.isLoading && !Object.keys(this.effectIconUris).length;
  }

  async open(): Promise<void> {
    // Not awaited, so a slow configuration doesn't delay the sound.
    void this.config.load();
    const { mediaPath, mediaType } = this.params;
    const uri = mediaPath || (await pickAudioOrLeave(this.visit));
    if (uri)
      await this.loadAudioInfo(this.visit.input(uri, isVideoMedia(uri, mediaType) ? VIDEO : AUDIO));
  }

  private async loadAudioInfo(source: InputFile): Promise<void> {
    // Must come first, because isVideo is derived from the input.
    this.input = source;
    const file = this.isVideo ? await this.extractVideoAudio(source) : source;
    // When the extraction failed there is no file, and both values are skipped. An unknown size
    // becomes 0, which the screen shows as "--".
    const [input, size = 0] = await Promise.all([file?.describe(), file?.size()]);
    // One action for all three, so no render sees the sound without its matching flags.
    runInAction(() => {
      this.sound = file && input?.sounds.length ? { file, input, size } : undefined;
      this.hasFailed = !this.sound;
      this.extracting = false;
    });
    // Without a file, extractVideoAudio has already shown its own toast.
    if (file && !this.sound) this.visit.toast(AUDIO.texts.unreadable);
  }

  /**
   * Returns undefined after a toast for each failure it detects. A video without a sound track is
   * rejected before any work is done.
   */
  private async extractVideoAudio(video: InputFile): Promise<InputFile | undefined> {
    this.extracting = true;
    const input = await video.describe();
    if (!input) return void this.visit.toast('音频提取失败');
    if (!input.sounds.length) return void this.visit.toast('该视频没有音频');
    const outputPath = this.visit.workPath('extracted_audio', '.mp3');
    const { success } = await this.visit.run((run) =>
      extractAudioForVoiceChange({ ...run, videoPath: input.path, outputPath }),
    );
    return success ? this.visit.input(outputPath) : void this.visit.toast('音频提取失败');
  }

  /** Replaces a video without sound. */
  pick([asset]: MediaAsset[]): void {
    if (asset) replace('AudioChangeVoice', { mediaPath: asset.uri, mediaType: 'video' });
  }

  /**
   * Tapping the selected effect again keeps the draft.
   */
  handleEffectChange(effect: VoiceChangeEffect): void {
    if (effect !== this.selectedEffect) this.draft.clear();
    this.selectedEffect = effect;
  }

  async startVoiceChange(): Promise<void> {
    // The system may have cleared the cache since the sound was extracted.
    if (this.input && !(await this.sound?.file.path())) await this.loadAudioInfo(this.input);
    // Checked again because loading may just have failed and removed the sound.
    if (this.sound) await this.draft.make(voiceJob(this.selectedEffect), this.sound.file);
  }
}
