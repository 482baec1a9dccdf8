/*
 * Holds the playback state for the segments of a split, and exports them in their current order.
 * `runs` knows which segment is current, while `wantsToPlay` records the intent to play;
 * `isPaused` combines the two, so a segment without a file counts as paused. When a segment ends,
 * the intent survives if there is another one to play.
 */
import { makeAutoObservable } from 'mobx';
import type { VideoHandle } from '@/platform/views';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { pauseWithSystem } from '@/tools/common/sound/pauseWithSystem';
import type { Segment } from '@/tools/common/split/SplitPoints';
import { type SplitResults, SplitRuns } from '@/tools/common/split/SplitRuns';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';

/** Plays the segments of a split one after another. */
export class SplitResultTool {
  readonly visit = new ToolVisit(AUDIO);
  readonly exporting = new ToolExport(this.visit);
  readonly runs: SplitRuns<Segment>;
  /** In seconds. */
  currentTime = 0;
  readonly changed = pauseWithSystem(() => this.pause());
  private wantsToPlay = false;
  private player: VideoHandle | null = null;

  constructor(results: SplitResults<Segment>) {
    this.runs = new SplitRuns(results, this.visit);
    // `autoBind` lets the handlers be passed around as bare functions. The player handle is left
    // out because nothing has to render when it changes.
    makeAutoObservable<this, 'player'>(this, { changed: false, player: false }, { autoBind: true });
  }

  get isPaused(): boolean {
    return !this.wantsToPlay || !this.runs.current?.outputPath;
  }

  /** Each segment has its own player, which starts at 0. */
  connect(player: VideoHandle | null): void {
    this.player = player;
    this.currentTime = 0;
  }

  progressed({ currentTime }: { currentTime: number }): void {
    this.currentTime = currentTime;
  }

  handlePlayPause(): void {
    // Toggles the intent. Without a file it becomes false, so that it can't linger and start a
    // segment selected later.
    this.wantsToPlay = this.isPaused && !!this.runs.current?.outputPath;
  }

  pause(): void {
    this.wantsToPlay = false;
  }

  handlePlaySegment(position: number): void {
    // Pausing first makes the toggle below start the new segment: playing 0 and choosing 2 gives
    // false, then true. Choosing the current one skips this and simply toggles.
    if (position !== this.runs.position) this.pause();
    this.runs.select(position);
    this.handlePlayPause();
  }

  handleAudioEnd(): void {
    // The player also stops at its end, but the next segment has to play.
    this.changed({ isPlaying: true });
    this.wantsToPlay = this.runs.advance();
    // If the same segment stays current, its player is not replaced, so it has to be rewound.
    this.player?.seek(0);
    this.currentTime = 0;
  }

  showRun(index: number): void {
    this.runs.showRun(index);
    this.pause();
  }

  async export(job: (segments: Segment[]) => ExportJob): Promise<void> {
    await this.exporting.run(job(this.runs.segments), []);
  }
}
