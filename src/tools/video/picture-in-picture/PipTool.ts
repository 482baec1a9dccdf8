import { makeAutoObservable, reaction, runInAction } from 'mobx';
import type { MediaAsset } from '@/media/picker';
import { makeThumbnail } from '@/tools/common/clips/probedClip';
import { ToolExport } from '@/tools/common/export/ToolExport';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { VideoPreview } from '../common/VideoPreview';
import { PipState } from './PipState';
import { pipJob } from './pipJob';

type Slot = 'main' | 'pip';
type PipSheet = 'position' | 'scale' | 'opacity' | 'independent';

interface PipVideoItem {
  file: InputFile;
  /** In seconds. */
  duration: number;
  thumbnail?: string;
}

/** Combines a main video with another one in a small window. */
export class PipTool {
  readonly visit = new ToolVisit(VIDEO);
  readonly exporting = new ToolExport(this.visit);
  readonly preview = new VideoPreview();
  readonly window = new PipState();
  videos: Partial<Record<Slot, PipVideoItem>> = {};
  /** Tab whose video is picked or removed. */
  selectedTab: Slot = 'main';
  openSheet?: PipSheet = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    const { preview, window } = this;
    const stopFollowing = reaction(
      () => ({ isPaused: preview.isPaused, follows: !window.isIndependentPlay }),
      ({ isPaused, follows }) => follows && window.setPaused(isPaused),
    );
    const stopAligning = reaction(
      () => preview.currentTime,
      (time, before) => (preview.isPaused || Math.abs(time - before) > 1) && this.alignWindow(),
    );
    this.visit.onClose(stopFollowing);
    this.visit.onClose(stopAligning);
  }

  /** After a jump in the main video, shows the frame that the export has at that time. */
  alignWindow(): void {
    const { duration = 0 } = this.videos.pip ?? {};
    if (duration && !this.window.isIndependentPlay)
      this.window.seek(this.preview.currentTime % duration);
  }

  get canExport(): boolean {
    return this.preview.isLoaded && !!this.videos.pip;
  }

  selectTab(slot: Slot): void {
    this.selectedTab = slot;
  }

  showSheet(sheet: PipSheet | undefined): void {
    this.openSheet = sheet;
  }

  pickFor(slot: Slot): void {
    this.selectTab(slot);
    void this.visit.openPicker(false);
  }

  pick([asset]: MediaAsset[]): void {
    if (!asset?.uri) return;
    this.put({ file: this.visit.input(asset.uri), duration: asset.playableDuration ?? 0 });
    void this.extractThumbnail(this.videos[this.selectedTab]!);
  }

  remove(): void {
    this.put(undefined);
  }

  private put(item?: PipVideoItem): void {
    this.videos[this.selectedTab]?.file.close();
    this.videos[this.selectedTab] = item;
    if (this.selectedTab === 'main') this.preview.show(item?.file.uri ?? '');
    else this.window.setPaused(true);
  }

  /**
   * Updates the item itself, so that a late thumbnail isn't assigned to the video that replaced it.
   */
  private async extractThumbnail(item: PipVideoItem): Promise<void> {
    const input = await item.file.describe();
    if (!input) return;
    const thumbnail = await makeThumbnail(this.visit, { input });
    runInAction(() => Object.assign(item, { thumbnail, duration: input.duration }));
  }

  export(): Promise<string | undefined> {
    const { main, pip } = this.videos;
    const files = main && pip ? [main.file, pip.file] : [];
    this.window.setPaused(true);
    return this.exporting.run(
      pipJob(this.window),
      files,
      files.length ? undefined : '请先添加主视频和画中画视频',
    );
  }
}
