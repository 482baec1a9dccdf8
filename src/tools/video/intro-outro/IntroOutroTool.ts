/*
 * Keeps up to three clips, one per slot, and joins them into one export. Picked files pass through
 * `loadSlotVideo`, which probes them and hands the result to `fill`; that in turn refreshes the
 * preview through `select`. The slot has to be set by `press` before `pick` runs, or the file goes
 * to the slot pressed last, at first the main one. Exporting needs the main clip and at least one
 * other.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import type { MediaAsset } from '@/media/picker';
import { videoPlayerEvent } from '@/media/player';
import { latest } from '@/services/latest';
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
import { introOutroJob, SLOTS, type Slot } from './introOutroJob';

/** A main video with an intro, an outro or both. */
export class IntroOutroTool {
  readonly visit = new ToolVisit(VIDEO);
  readonly exporting = new ToolExport(this.visit);
  readonly preview = new VideoPreview();
  /**
   * Only the reference is observed, so a change has to assign a new object, as `fill` does.
   * Writing into the existing one would not update the screen.
   */
  clips: Partial<Record<Slot, ProbedClip>> = {};
  /** Slots whose new clip is still being copied and probed. */
  loadingSlots: Slot[] = [];
  selectedSlot: Slot = 'main';
  /**
   * Kept apart from the selection, because pressing an empty slot opens the album without changing
   * what the preview shows.
   */
  private pickingSlot: Slot = 'main';
  /**
   * One per slot, so that loading an intro does not outdate an outro that is still loading.
   */
  private readonly loads = { intro: latest(), main: latest(), outro: latest() };

  constructor(private readonly mainVideoPath?: string) {
    makeAutoObservable<this, 'loads'>(
      this,
      { clips: observableRef, loads: false },
      { autoBind: true },
    );
  }

  private get filledSlots(): Slot[] {
    return SLOTS.filter((slot) => this.clips[slot]);
  }

  /** In milliseconds. */
  get totalDuration(): number {
    return SLOTS.reduce((sum, slot) => sum + (this.clips[slot]?.duration ?? 0), 0);
  }

  /** Message for a missing clip. */
  get validationError(): string | undefined {
    if (!this.clips.main) return '请先选择正片视频';
    return this.filledSlots.length < 2 ? '请至少选择片头或片尾视频' : undefined;
  }

  /** An export without the clip that the user has just picked would look complete. */
  get canExport(): boolean {
    return !this.validationError && !this.loadingSlots.length;
  }

  async open(): Promise<void> {
    if (this.mainVideoPath) await this.loadSlotVideo(this.mainVideoPath, 'main');
  }

  /** Selects the clip of a slot, or opens the album for an empty one. */
  press(slot: Slot): void {
    this.pickingSlot = slot;
    if (this.clips[slot]) this.select(slot);
    else void this.visit.openPicker(false);
  }

  async pick([asset]: MediaAsset[]): Promise<void> {
    // Read before the wait, because the user may press another slot while this clip loads.
    const slot = this.pickingSlot;
    const outcome = asset && (await this.loadSlotVideo(asset.uri, slot));
    if (outcome === 'loaded') this.select(slot);
    // A load that a newer one replaced ends silently, and so does a pick without a file.
    if (outcome === 'failed') this.visit.toast('无法加载视频信息');
  }

  private async loadSlotVideo(uri: string, slot: Slot) {
    const isLatest = this.loads[slot].begin();
    this.setLoading(slot, true);
    const clip = await probeClip(this.visit, uri, isVideo);
    const thumbnailUri = clip && (await makeThumbnail(this.visit, clip));
    // This has to come before the loading mark is cleared. A newer load of the same slot has set
    // that mark again and still needs it.
    if (!isLatest()) return 'replaced';
    this.setLoading(slot, false);
    if (!clip) return 'failed';
    this.fill(slot, { ...clip, thumbnailUri });
    return 'loaded';
  }

  private setLoading(slot: Slot, isLoading: boolean): void {
    // Removing the slot first keeps it in the list once, even if two loads of it overlap.
    const others = this.loadingSlots.filter((one) => one !== slot);
    this.loadingSlots = isLoading ? [...others, slot] : others;
  }

  private fill(slot: Slot, clip: ProbedClip | undefined): void {
    // The slot owns the file of its clip, so the old one is closed before it is replaced or
    // removed.
    this.clips[slot]?.file.close();
    this.clips = { ...this.clips, [slot]: clip };
    // Shows the new clip if it went into the selected slot, or an empty preview if that slot was
    // cleared.
    this.select(this.selectedSlot);
  }

  private select(slot: Slot): void {
    const clip = this.clips[slot];
    this.selectedSlot = slot;
    this.preview.show(clip?.file.uri ?? '', clip?.id);
  }

  remove(slot: Slot): void {
    this.fill(slot, undefined);
    if (slot !== this.selectedSlot) return;
    // Falls back to the main clip, then to the first one left, and to the empty main slot if there
    // is none.
    this.select(this.clips.main ? 'main' : (this.filledSlots[0] ?? 'main'));
  }

  async exportIntroOutro(): Promise<void> {
    if (this.validationError) return this.visit.toast(this.validationError, 'info');
    videoPlayerEvent.pause();
    // Slots and files come from the same list, because the job matches them by index.
    const slots = this.filledSlots;
    const files = slots.map((slot) => this.clips[slot]!.file);
    await this.exporting.run(introOutroJob(slots), files);
  }
}
