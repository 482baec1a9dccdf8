/*
 * Holds the state behind joining clips: the ordered list, the preview of the selected clip and the
 * open sheet. `open` must come first, as it links the selection to the preview and adds the given
 * paths. Added clips are listed at once, and their length follows from a probe or from the player.
 * Sheets edit pending values that reach the clip on `confirm`, while sound and rotation change it
 * directly. Clips count in milliseconds and the player in seconds, so values are converted
 * wherever the two meet.
 */
import { makeAutoObservable, reaction } from 'mobx';
import { type MediaAsset, pickSingleDocument } from '@/media/picker';
import { videoPlayerEvent } from '@/media/player';
import { ClipList } from '@/tools/common/clips/ClipList';
import { makeThumbnail } from '@/tools/common/clips/probedClip';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { TrimRange } from '@/tools/common/timeline/TrimRange';
import { VideoFrames } from '@/tools/common/timeline/VideoFrames';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { VideoPreview } from '../common/VideoPreview';
import { createSpliceVideoItem, hasTrimChanged, NO_FILTER, type SpliceVideoItem } from './clips';
import { spliceJob } from './spliceJob';

/**
 * Probing, frame extraction and export take the input file rather than the uri, so it stays with
 * its clip.
 */
type Clip = SpliceVideoItem & { file: InputFile };
type Look = Pick<SpliceVideoItem, 'mirrorDirection' | 'filterId' | 'filterIntensity'>;
export type Sheet = 'trim' | 'mirror' | 'filter';

/** Clips that are edited separately and then joined in order. */
export class SpliceTool {
  /**
   * The order of these fields matters: `visit` is needed by `exporting` and `frames`, and
   * `preview` by `pendingRange`.
   */
  readonly visit = new ToolVisit(VIDEO);
  readonly exporting = new ToolExport(this.visit);
  readonly clips = new ClipList<Clip>();
  /**
   * The arrow function keeps `this`, since fields are set up before `autoBind` takes effect in the
   * constructor.
   */
  readonly preview = new VideoPreview(() => this.loaded());
  readonly frames = new VideoFrames(this.visit, { prefix: 'splice_trim' });
  sheet?: Sheet = undefined;
  /** Values of the open sheet. `confirm` applies them to the clip. */
  readonly pendingRange = new TrimRange(this.preview);
  pending: Look = { mirrorDirection: 'none', ...NO_FILTER };

  constructor(private readonly videoPaths: string[] = []) {
    // Binding lets views pass methods such as `ended` or `toggleSound` as plain callbacks.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  open(): void {
    // The id goes along with the uri because the same file can be in the list twice.
    const showSelected = (clip?: Clip) => {
      this.preview.show(clip?.uri ?? '', clip?.id);
      this.preview.setSideways(!!clip && clip.rotation % 180 !== 0);
    };
    // Must be set up before the first `add`, as a reaction does not run for the value it starts
    // with.
    this.visit.onClose(reaction(() => this.clips.selected, showSelected));
    this.add(this.videoPaths);
  }

  pick(assets: MediaAsset[]): void {
    this.add(assets.map(({ uri }) => uri));
  }

  async pickFile(): Promise<void> {
    const picked = await pickSingleDocument({ type: ['video/*'] }).catch(() =>
      this.visit.toast('无法读取文件'),
    );
    // The visit may have closed while the picker was open.
    if (picked?.uri && this.visit.isOpen) this.add([picked.uri]);
  }

  private add(uris: string[]): void {
    const clips = uris.map((uri) => ({
      ...createSpliceVideoItem(uri),
      file: this.visit.input(uri),
    }));
    this.clips.add(clips);
    for (const clip of clips) void this.probe(clip);
  }

  private async probe({ id, file }: Clip): Promise<void> {
    // The length is stored before the thumbnail is made, so it does not wait for the picture. The
    // clip is addressed by id, as its place may change meanwhile.
    const input = await file.describe();
    if (!input) return;
    this.measured(id, input.duration * 1000);
    this.clips.update(id, { thumbnailUri: await makeThumbnail(this.visit, { input }) });
  }

  /** The player may report another duration than the probe. Keeps the user's trimming. */
  private measured(id: string, duration: number): void {
    // If the player reports 9980 ms after a probe of 10,000, an untrimmed clip ends at 9980, while
    // a `trimEnd` of 8000 stays. A removed clip or a length of 0 changes nothing.
    const clip = this.clips.items.find((one) => one.id === id);
    if (clip && duration)
      this.clips.update(id, { duration, trimEnd: hasTrimChanged(clip) ? clip.trimEnd : duration });
  }

  select(index: number): void {
    videoPlayerEvent.pause();
    // The same index would not trigger the reaction in `open`, so the clip is rewound here.
    if (index === this.clips.selectedIndex) this.rewind();
    else this.clips.select(index);
  }

  private edit(change: Partial<Clip>): void {
    if (this.clips.selected) this.clips.update(this.clips.selected.id, change);
  }

  toggleSound(): void {
    this.edit({ muted: !this.clips.selected?.muted });
  }

  rotate(): void {
    this.edit({ rotation: ((this.clips.selected?.rotation ?? 0) + 90) % 360 });
  }

  openSheet(sheet: Sheet): void {
    const clip = this.clips.selected;
    if (!clip) return;
    const { mirrorDirection, filterId, filterIntensity } = clip;
    // Copies the values, so that `setPending` leaves the clip alone until `confirm`.
    this.pending = { mirrorDirection, filterId, filterIntensity };
    this.sheet = sheet;
    if (sheet !== 'trim') return;
    videoPlayerEvent.pause();
    // Clears what the previous trim left behind before a trimmed clip sets its own range.
    this.pendingRange.reset();
    if (hasTrimChanged(clip)) this.pendingRange.change(clip.trimStart, clip.trimEnd);
    // While the length is still 0, this is left to `loaded`.
    if (clip.duration) this.frames.extractFrames(clip.file, clip.duration / 1000);
  }

  setPending(change: Partial<Look>): void {
    Object.assign(this.pending, change);
  }

  confirm(): void {
    const { startTime: trimStart, endTime: trimEnd } = this.pendingRange;
    // Has to read `sheet` before `closeSheet` clears it, because it decides whether the range or
    // the look is applied.
    if (this.sheet) this.edit(this.sheet === 'trim' ? { trimStart, trimEnd } : this.pending);
    this.closeSheet();
  }

  closeSheet(): void {
    this.sheet = undefined;
  }

  private loaded(): void {
    const clip = this.clips.selected;
    const duration = this.preview.duration * 1000;
    if (!clip || !duration) return;
    this.measured(clip.id, duration);
    if (clip.trimStart) this.rewind();
    if (this.sheet === 'trim') this.frames.extractFrames(clip.file, duration / 1000);
  }

  /** Loops the selected range of a trimmed clip. */
  progressed({ currentTime }: { currentTime: number }): void {
    const clip = this.clips.selected;
    // The trim sheet must be able to play beyond the old range.
    if (this.sheet === 'trim') return;
    // With a trim from 2000 to 8000 ms, a report of 8 seconds leads back to 2 seconds.
    if (clip && hasTrimChanged(clip) && currentTime * 1000 >= clip.trimEnd) this.rewind();
  }

  /**
   * Keeps the selection while a sheet is open, because its values would otherwise be applied to the
   * next clip.
   */
  ended(): void {
    const { selected, selectedIndex, items } = this.clips;
    if (this.sheet === 'trim') return;
    // The index is capped at the last clip, which therefore selects itself again and rewinds. With
    // two clips, index 1 gives min(2, 1) = 1.
    if (selected && hasTrimChanged(selected)) this.rewind();
    else this.select(this.sheet ? selectedIndex : Math.min(selectedIndex + 1, items.length - 1));
  }

  private rewind(): void {
    this.preview.seek((this.clips.selected?.trimStart ?? 0) / 1000);
  }

  async export(): Promise<void> {
    const { items } = this.clips;
    if (items.length < 2) return this.visit.toast('至少需要2个视频才能拼接', 'info');
    // Edits and files come from the same list, so they match by position.
    await this.exporting.run(
      spliceJob(items),
      items.map(({ file }) => file),
    );
  }
}
