/*
 * Holds the state of a tool that joins videos with transitions: the clips, the transition in each
 * gap, what is selected and what the player shows. `open` connects the player to that state and
 * then loads the given videos or opens the picker. From then on, methods only change state, and
 * the reaction makes the player follow. The preview and the final export take the same path
 * through `run`, with different runners and jobs.
 */
import { makeAutoObservable, reaction } from 'mobx';
import { fileUri, type Transition } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { videoPlayerEvent } from '@/media/player';
import { clamp } from '@/services/clamp';
import { ClipList } from '@/tools/common/clips/ClipList';
import {
  isVideo,
  makeThumbnail,
  type ProbedClip,
  probeClip,
} from '@/tools/common/clips/probedClip';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { VideoPreview } from '../common/VideoPreview';
import { calculateOutputDuration, previewJob, transitionJob } from './transitionJob';

/**
 * Pairs without their own setting share this object, so changes are made on copies.
 */
const DEFAULT_TRANSITION: Transition = { type: 'fade', duration: 1000 };
const LONGEST_TRANSITION = 3000;

/**
 * Clips with a transition between each pair. Transition k follows clip k. Times are in
 * milliseconds.
 */
export class TransitionTool {
  /**
   * Fields are initialized in order, and both exports below need the visit.
   */
  readonly visit = new ToolVisit(VIDEO);
  readonly exporting = new ToolExport(this.visit);
  /** Renders the joined preview without showing a dialog. */
  readonly rendering = new ToolExport(this.visit);
  readonly clips = new ClipList<ProbedClip>();
  readonly preview = new VideoPreview();
  needsInput: boolean;
  /** Undefined while a transition is being edited. */
  selectedIndex?: number = undefined;
  /**
   * Stays set while a clip is selected, so there is still a transition that the settings refer to.
   */
  selectedTransitionIndex = 0;
  isPreviewMode = false;
  /**
   * Kept when the preview is left, until a newer one replaces it. The explicit `undefined` creates
   * the field before `makeAutoObservable`, which handles only properties that exist.
   */
  private previewPath?: string = undefined;
  /** Transitions changed by the user, keyed by the two clips. Other pairs have the default. */
  private readonly settings = new Map<string, Transition>();

  constructor(private readonly videoPaths: string[] = []) {
    // Must be set before the next line for the same reason: a property that doesn't exist yet
    // wouldn't become observable.
    this.needsInput = !videoPaths.length;
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /**
   * One fewer than the clips: three have the gaps 0 and 1, and a single clip has none. `slice(1)`
   * only sets the count, as the clip itself is ignored.
   */
  get transitions(): Transition[] {
    return this.clips.items
      .slice(1)
      .map((_, gap) => this.settings.get(this.keyOf(gap)) ?? DEFAULT_TRANSITION);
  }

  get selectedTransition(): Transition | undefined {
    return this.transitions[this.selectedTransitionIndex];
  }

  /** Maximum duration of the selected transition, which may take half of either clip. */
  get maxDuration(): number {
    const gap = this.selectedTransitionIndex;
    // With half a clip as the limit, the transitions on its two sides can't overlap. Clips of 4000
    // and 10000 allow 2000, while 8000 and 10000 allow 3000, the general limit.
    const halves = this.clips.items.slice(gap, gap + 2).map(({ duration }) => duration / 2);
    return Math.min(LONGEST_TRANSITION, ...halves);
  }

  get outputDuration(): number {
    const lengths = this.clips.items.map(({ duration }) => duration);
    return calculateOutputDuration(lengths, this.transitions);
  }

  /**
   * The order matters: loading comes before everything, then a rendered preview in preview mode,
   * then the selected clip. While a transition is edited, no clip is selected and the first one is
   * shown.
   */
  private get shown(): { uri: string; id?: string } {
    if (this.clips.isLoading) return { uri: '' };
    if (this.isPreviewMode && this.previewPath) return { uri: fileUri(this.previewPath) };
    const clip = this.clips.items[this.selectedIndex ?? 0];
    return { uri: clip?.file.uri ?? '', id: clip?.id };
  }

  /**
   * Uses ids instead of positions, so settings survive a deletion elsewhere. If A is deleted from
   * A, B, C, the pair B C keeps its transition; if B is deleted, the new pair A C has the default.
   */
  private keyOf(gap: number): string {
    return `${this.clips.items[gap]?.id} ${this.clips.items[gap + 1]?.id}`;
  }

  async open(): Promise<void> {
    // Set up before loading, because a reaction runs only on changes after its creation. It
    // returns its disposer, which the visit gets for closing.
    this.visit.onClose(
      reaction(
        () => this.shown,
        ({ uri, id }) => this.preview.show(uri, id),
      ),
    );
    await (this.needsInput ? this.visit.openPicker() : this.addVideos(this.videoPaths));
  }

  async pick(assets: MediaAsset[]): Promise<void> {
    this.needsInput = false;
    await this.addVideos(assets.map(({ uri }) => uri));
    // Asks again only if there are no clips at all. If some of the picked videos fail, the others
    // are kept.
    if (!this.clips.items.length) this.pickAgain();
  }

  private pickAgain(): void {
    this.needsInput = true;
    this.visit.toast('未能加载视频');
    void this.visit.openPicker();
  }

  private addVideos(uris: string[]) {
    return this.clips.load(uris, async (uri) => {
      // A rejected file gives no clip, and then no thumbnail is attempted.
      const clip = await probeClip(this.visit, uri, isVideo);
      return clip && { ...clip, thumbnailUri: await makeThumbnail(this.visit, clip) };
    });
  }

  selectVideo(index: number): void {
    this.selectedIndex = index;
  }

  selectTransition(gap: number): void {
    // Clearing the selected clip marks the transition as the thing being edited.
    this.selectedTransitionIndex = gap;
    this.selectedIndex = undefined;
  }

  /**
   * Merges the change into the current transition and stores the whole. For a pair with the
   * default, `{ type: 'none' }` is stored with the duration 1000. A gap that doesn't exist is
   * ignored.
   */
  changeTransition(change: Partial<Transition>, gap = this.selectedTransitionIndex): void {
    const transition = this.transitions[gap];
    if (transition) this.settings.set(this.keyOf(gap), { ...transition, ...change });
  }

  deleteVideo(index: number): void {
    // Index of the last clip after the deletion: 1 for three clips, and -1 for a single one, which
    // must stay.
    const last = this.clips.items.length - 2;
    if (last < 0) {
      this.visit.toast('请至少保留1个视频');
      return;
    }
    this.clips.remove(index);
    // `&&=` leaves undefined and 0 as they are. If the last of three clips was selected, 2 becomes
    // 1.
    this.selectedIndex &&= Math.min(this.selectedIndex, last);
    this.selectedTransitionIndex = clamp(this.selectedTransitionIndex, 0, last - 1);
  }

  async generatePreview(): Promise<void> {
    // Without a path, nothing changes and an earlier preview stays available.
    const path = await this.run(this.rendering, previewJob);
    if (path) this.showPreview(path);
  }

  private showPreview(path: string): void {
    // The old file must be discarded before its path is overwritten, since nothing else here
    // remembers it.
    if (this.previewPath) this.visit.discard(this.previewPath);
    this.previewPath = path;
    this.isPreviewMode = true;
  }

  leavePreview(): void {
    this.isPreviewMode = false;
  }

  async handleExport(): Promise<void> {
    await this.run(this.exporting, transitionJob);
  }

  /**
   * Pauses playback before the work starts. Too few clips don't stop the method; the message goes
   * to the runner along with the job. Files and transitions are both in clip order, which the job
   * relies on to match them.
   */
  private run(runner: ToolExport, jobOf: typeof transitionJob) {
    const files = this.clips.items.map(({ file }) => file);
    videoPlayerEvent.pause();
    const validationError = files.length < 2 ? '请至少添加2个视频' : undefined;
    return runner.run(jobOf(this.transitions), files, validationError);
  }
}
