import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { extractSegmentThumbnail, fileUri } from '@/media';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import { SPLICE_FILTER_PRESETS, type SpliceFilterPreset } from '../common/splicePresets';
import type { VideoTool } from '../common/VideoTool';
import { type Effect, originalJob } from './originalJob';

/** Settings for an export that makes several changes to a video. */
export class Originality {
  readonly range: TrimRange;
  readonly effects = new Set<Effect>(['md5']);
  speed = 1;
  preset = SPLICE_FILTER_PRESETS[0]!;
  /** Time in seconds of the frame that becomes the cover, and its thumbnail. */
  cover: { time: number; uri?: string } | null = null;
  /** Technical reason for the last failure, for customer service. Set while the dialog is open. */
  failure: string | null = null;

  constructor(private readonly tool: VideoTool) {
    this.range = new TrimRange(tool.preview);
    makeAutoObservable(this, { preset: observableRef }, { autoBind: true });
  }

  setSpeed(speed: number): void {
    this.speed = speed;
  }

  setPreset(preset: SpliceFilterPreset): void {
    this.preset = preset;
  }

  toggle(effect: Effect): void {
    if (!this.effects.delete(effect)) this.effects.add(effect);
  }

  async toggleCover(): Promise<void> {
    this.cover = this.cover ? null : { time: this.tool.preview.currentTime };
    const { cover, tool } = this;
    const source = cover && (await tool.input?.path());
    if (!cover || !source) return;
    const path = tool.visit.workPath('original_cover', '.jpg');
    await tool.visit
      .run((run) => extractSegmentThumbnail(source, path, cover.time * 1000, 8, run))
      .then(
        () => runInAction(() => Object.assign(cover, { uri: fileUri(path) })),
        // The tile works without a thumbnail, and the export extracts the frame itself.
        () => {},
      );
  }

  export(): void {
    const { range, speed, effects } = this;
    const job = originalJob({
      startTime: range.startTime,
      length: range.length,
      speed,
      effects: new Set(effects),
      filter: this.preset.filter,
      coverTime: this.cover?.time,
    });
    void this.tool.export({ ...job, onFailure: this.showFailure }, range.validationError);
  }

  closeFailure(): void {
    this.failure = null;
  }

  /** The message contains FFmpeg's exit code, followed by its log. The last line has the cause. */
  private showFailure(error: unknown): void {
    const [summary, ...log] = error instanceof Error ? error.message.split('\n') : [];
    this.failure = [summary, ...log.slice(-1)].join(' ');
  }
}
