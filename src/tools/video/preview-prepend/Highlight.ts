/*
 * Holds what the user chooses for the highlight and starts its export. The range is in
 * milliseconds, gets a suggested value once the video's duration is known, and is passed with the
 * other options to `prependJob`.
 */
import { makeAutoObservable, when } from 'mobx';
import { videoPlayerEvent } from '@/media/player';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import type { VideoTool } from '../common/VideoTool';
import { prependJob } from './prependJob';

const SHORTEST = 500;
const USUAL_LENGTH = 5000;

/** Part of a video that is also played at its beginning. */
export class Highlight {
  readonly range: TrimRange;
  keepOriginalPreview = true;
  transitionType = 'none';

  constructor(private readonly tool: VideoTool) {
    this.range = new TrimRange(tool.preview, SHORTEST);
    makeAutoObservable(this, {}, { autoBind: true });
    // `suggest` is passed without its object, so `makeAutoObservable` has to bind it first.
    // Closing the visit ends the wait if no duration has arrived by then.
    tool.visit.onClose(when(() => tool.preview.duration > 0, this.suggest));
  }

  get canExport(): boolean {
    return this.range.length >= SHORTEST;
  }

  private suggest(): void {
    const duration = this.tool.preview.duration * 1000;
    // A video of 12 s gets 4000 to 9000; one of 6 s gets 2000 to 6000, limited by its end.
    this.range.change(duration / 3, Math.min(duration, duration / 3 + USUAL_LENGTH));
  }

  setKeepOriginalPreview(keeps: boolean): void {
    this.keepOriginalPreview = keeps;
  }

  setTransitionType(type: string): void {
    this.transitionType = type;
  }

  play(): void {
    this.range.restart();
    videoPlayerEvent.play();
  }

  async exportPreviewPrepend(): Promise<void> {
    if (!this.canExport) return this.tool.visit.toast('请选择至少0.5秒的预告片段', 'info');
    const { range, keepOriginalPreview, transitionType } = this;
    const times = { previewStartTime: range.startTime, previewEndTime: range.endTime };
    videoPlayerEvent.pause();
    await this.tool.export(prependJob({ ...times, keepOriginalPreview, transitionType }));
  }
}
