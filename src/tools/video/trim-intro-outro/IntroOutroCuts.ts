/*
 * Holds the range that remains after cutting both ends of a video, and finds suggested cuts. Cuts
 * and player positions are in seconds, while `startTime` and `length` are in milliseconds for the
 * trim job. The player's progress events go to `follow`, which keeps playback inside the range.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import type { TimeRange } from '@/tools/common/timeline/TrimRange';
import type { VideoTool } from '../common/VideoTool';
import { findCuts } from './findCuts';

/** Seconds to cut off. */
export type Cuts = Record<'intro' | 'outro', number>;

/** What to cut off at both ends: the detected values, unless the user has changed them. */
export class IntroOutroCuts implements TimeRange {
  isSearching = false;
  private found: Cuts = { intro: 0, outro: 0 };
  /**
   * Only the sides the user has moved; a later search result cannot override them.
   */
  private chosen: Partial<Cuts> = {};

  constructor(private readonly tool: VideoTool) {
    // Both objects are observed by reference, so they must be replaced, not modified.
    makeAutoObservable<this, 'found' | 'chosen'>(
      this,
      { found: observableRef, chosen: observableRef },
      { autoBind: true },
    );
  }

  get cuts(): Cuts {
    return { ...this.found, ...this.chosen };
  }

  get startTime(): number {
    return this.cuts.intro * 1000;
  }

  /**
   * With a 60 s video, an intro of 5 and an outro of 3, the end is 57 and the length 52000.
   */
  get length(): number {
    return (this.end - this.cuts.intro) * 1000;
  }

  /**
   * Each cut may take half of a short video, so both together can leave nothing.
   */
  get validationError(): string | undefined {
    if (!this.cuts.intro && !this.cuts.outro) return '请先设置片头或片尾';
    return this.length < 1000 ? '裁剪时长至少为1秒' : undefined;
  }

  private get end(): number {
    return this.tool.preview.duration - this.cuts.outro;
  }

  choose(side: keyof Cuts, seconds: number): void {
    this.chosen = { ...this.chosen, [side]: seconds };
    // Shows the new edge of the kept part. `end` already includes the value stored above.
    this.tool.preview.seek(side === 'intro' ? seconds : this.end);
  }

  /**
   * Limits playback to the part between the cuts. After seeking, a player reports a position
   * slightly before the target.
   */
  follow({ currentTime }: { currentTime: number }): void {
    // Without the tolerance of 0.1 s, a restart could trigger the next one endlessly.
    if (currentTime >= this.end || currentTime < this.cuts.intro - 0.1) this.restart();
  }

  restart(): void {
    this.tool.preview.seek(this.cuts.intro);
  }

  async search(): Promise<void> {
    const { visit } = this.tool;
    this.isSearching = true;
    const input = await this.tool.input?.describe();
    const searching =
      input && visit.run((run) => findCuts(input, visit.workPath('scenes', '.txt'), run));
    // A failed search counts as nothing found and leads to the same message.
    const found = await searching?.catch(() => undefined);
    runInAction(() => {
      this.isSearching = false;
      if (!found?.intro && !found?.outro)
        return visit.toast('未识别到片头片尾，请手动调整', 'info');
      this.found = found;
      // Playback may have begun inside the intro that has just been found.
      if (this.tool.preview.currentTime < this.cuts.intro) this.restart();
    });
  }
}
