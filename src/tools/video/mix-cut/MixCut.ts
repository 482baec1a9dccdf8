/*
 * Holds the clips, the settings and the running export of a mix-cut. open() ties the selected clip
 * to the preview until the visit closes. A start passes the URIs to a new MixCutExport and opens
 * the result screen with the path it returns. The running field both blocks a second start and
 * tells a finished run whether it is still wanted.
 */
import { makeAutoObservable, observableRef, reaction } from 'mobx';
import { generateUID } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { navigate } from '@/services/navigation';
import { shuffle } from '@/services/shuffle';
import { ClipList } from '@/tools/common/clips/ClipList';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { VideoPreview } from '../common/VideoPreview';
import { MixCutExport } from './MixCutExport';
import type { MixCutSettings } from './mixCutJob';

interface MixCutClip {
  /**
   * Generated for each entry, because the same video can be added twice and its URI wouldn't be
   * unique.
   */
  id: string;
  uri: string;
}

export const FEWEST_CLIPS = 2;

/** Joins local and remote clips, in their order or randomly. */
export class MixCut {
  readonly visit = new ToolVisit(VIDEO);
  readonly clips = new ClipList<MixCutClip>();
  readonly preview = new VideoPreview();
  settings: MixCutSettings = { order: 'manual', quality: 'recommend', audio: 'mute' };
  running?: MixCutExport = undefined;

  constructor({ prefillRemoteUrls, videoPaths, videoPath = '' }: ToolRouteParams<'VideoMixCut'>) {
    // The first list with entries wins, remote URLs before local paths. The single path is the
    // fallback, and add drops it if it is empty.
    this.add([prefillRemoteUrls, videoPaths].find((uris) => uris?.length) ?? [videoPath]);
    makeAutoObservable(this, { running: observableRef }, { autoBind: true });
  }

  open(): void {
    const show = (clip?: MixCutClip) => this.preview.show(clip?.uri ?? '', clip?.id);
    // Without fireImmediately, the clips added by the constructor wouldn't be previewed until the
    // selection changed.
    this.visit.onClose(reaction(() => this.clips.selected, show, { fireImmediately: true }));
    this.visit.onClose(() => this.running?.cancel());
  }

  private add(uris: string[]): void {
    this.clips.add(uris.filter(Boolean).map((uri) => ({ id: generateUID(), uri })));
  }

  pick(assets: MediaAsset[]): void {
    this.add(assets.map(({ uri }) => uri));
    if (assets.length) this.visit.toast(`已添加 ${assets.length} 个视频`, 'info');
  }

  remove(index: number): void {
    const { clips } = this;
    if (clips.items.length <= FEWEST_CLIPS) {
      this.visit.toast('至少需要保留 2 个视频', 'info');
      return;
    }
    // Compared before the removal, after which the same index stands for another clip.
    const wasSelected = index === clips.selectedIndex;
    clips.remove(index);
    if (wasSelected) clips.select(0);
  }

  change(change: Partial<MixCutSettings>): void {
    Object.assign(this.settings, change);
  }

  async handleStartMixCut(): Promise<void> {
    const uris = this.clips.items.map(({ uri }) => uri);
    if (uris.length < FEWEST_CLIPS) return this.visit.toast('请至少添加 2 个视频', 'info');
    if (this.running) return;
    const run = new MixCutExport();
    this.running = run;
    const { settings } = this;
    const resultPath = await run.run(settings.order === 'random' ? shuffle(uris) : uris, settings);
    // A cancel clears running at once, and a new start may have replaced it since. An outdated run
    // must neither open the result screen nor clear its successor.
    if (this.running === run) this.finish(resultPath);
  }

  private finish(resultPath: string | undefined): void {
    this.running = undefined;
    if (resultPath) navigate('VideoMixCutResult', { resultPath });
  }

  cancel(): void {
    this.running?.cancel();
    this.running = undefined;
    this.visit.toast('已取消混剪', 'info');
  }
}
