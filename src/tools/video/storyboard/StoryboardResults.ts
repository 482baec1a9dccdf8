/*
 * Controls playback and export of split segments. `open` ties the preview to the file of the
 * current segment: selecting another one changes the path, the preview loads it, and `loaded`
 * starts it if `playsWhenLoaded` was set by a tap or by the end of the previous segment. Mirroring
 * and sorting change just the list in `runs`, which the two exports then read.
 */
import { makeAutoObservable, reaction } from 'mobx';
import { videoPlayerEvent } from '@/media/player';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { type SplitResults, SplitRuns } from '@/tools/common/split/SplitRuns';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { VideoPreview } from '../common/VideoPreview';
import { joinJob, type StoryboardSegment, saveAllJob } from './storyboardJobs';

/** Segments of the exports, which can be played in turn, mirrored, saved and joined. */
export class StoryboardResults {
  readonly visit = new ToolVisit(VIDEO);
  readonly exporting = new ToolExport(this.visit);
  /**
   * The arrow function looks up `loaded` when it's called, by which time the constructor has bound
   * it.
   */
  readonly preview = new VideoPreview(() => this.loaded());
  readonly runs: SplitRuns<StoryboardSegment>;
  /** Whether the segment that is loading plays automatically. */
  private playsWhenLoaded = false;

  constructor(results: SplitResults<StoryboardSegment>) {
    this.runs = new SplitRuns(results, this.visit);
    makeAutoObservable(this, {}, { autoBind: true });
  }

  open(): void {
    const source = () => this.runs.current?.outputPath ?? '';
    // Shows the first segment at once and follows the selection until the visit closes. The path
    // is '' when there is no current segment.
    this.visit.onClose(
      reaction(source, (path) => this.preview.show(path), { fireImmediately: true }),
    );
  }

  handlePlaySegment(position: number): void {
    // A segment that is already loaded has to be started directly: its path wouldn't change, so
    // nothing would load and call `loaded`.
    const isShown = position === this.runs.position && this.preview.isLoaded;
    // Stays false for a segment without a file. Otherwise the flag could wait and start some later
    // segment that was only meant to be shown.
    this.playsWhenLoaded = !isShown && !!this.runs.segments[position]?.outputPath;
    if (isShown) videoPlayerEvent.play();
    else this.runs.select(position);
  }

  private loaded(): void {
    if (this.playsWhenLoaded) videoPlayerEvent.play();
    this.playsWhenLoaded = false;
  }

  /**
   * Plays on while `advance` reports another segment. After the last one, the player pauses and
   * returns to the start.
   */
  handleVideoEnd(): void {
    this.playsWhenLoaded = this.runs.advance();
    if (this.playsWhenLoaded) return;
    this.pause();
    this.preview.seek(0);
  }

  /**
   * Pausing also clears the flag, so the segment shown next doesn't start by itself.
   */
  showRun(index: number): void {
    this.pause();
    this.runs.showRun(index);
  }

  private pause(): void {
    this.playsWhenLoaded = false;
    videoPlayerEvent.pause();
  }

  handleToggleMirror(id: string): void {
    this.invertMirrors((segment) => segment.id === id);
  }

  /**
   * Inverts each segment instead of setting them all alike: mirrored and unmirrored become
   * unmirrored and mirrored.
   */
  handleMirrorAll(): void {
    if (!this.runs.segments.length) return;
    this.invertMirrors(() => true);
    this.visit.toast('已切换全部镜像状态', 'success');
  }

  /**
   * The comparison works as an exclusive or: a chosen segment turns true into false and false into
   * true, and the others keep their value. It builds new objects instead of changing those in the
   * list.
   */
  private invertMirrors(isChosen: (segment: StoryboardSegment) => boolean): void {
    this.runs.replace(
      this.runs.segments.map((one) => ({ ...one, isMirrored: one.isMirrored !== isChosen(one) })),
    );
  }

  handleRandomSort(): void {
    if (this.runs.segments.length) this.runs.shuffle();
  }

  async handleSaveAll(): Promise<void> {
    this.pause();
    // Passes no inputs, since the job reads the files named by the segments themselves.
    await this.exporting.run(saveAllJob(this.runs.segments), []);
  }

  async handleExportVideo(): Promise<void> {
    this.pause();
    await this.exporting.run(joinJob(this.runs.segments), []);
  }
}
