/*
 * Collects sounds and exports them end to end as one. The list, the export and the toasts share
 * `visit`, so it has to be created first. Sounds enter through `open` or `pick`, and
 * `exportSplice` hands their files to `joinJob` in list order.
 */
import type { MediaAsset } from '@/media/picker';
import type { ProbedClip } from '@/tools/common/clips/probedClip';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { isAudible, SoundList } from '../common/SoundList';
import { joinJob } from './joinJob';

export interface SpliceAudioItem extends ProbedClip {
  name: string;
}

const createSpliceAudioItem = (clip: ProbedClip, name: string): SpliceAudioItem => ({
  ...clip,
  name,
});

const NO_SOUND = '文件不含有效音轨';

export class JoinTool {
  readonly visit = new ToolVisit({ ...AUDIO, prefix: 'temp_splice_audio' });
  readonly exporting = new ToolExport(this.visit);
  readonly sounds = new SoundList<SpliceAudioItem>(this.visit, {
    create: createSpliceAudioItem,
    accepts: isAudible,
    onSkipped: () => this.visit.toast(NO_SOUND),
    refusal: () => NO_SOUND,
  });

  constructor(private readonly audioPaths?: string[]) {}

  /** In milliseconds. */
  get length(): number {
    // Clips of 1000 and 2000 ms give 3000, and an empty list gives 0.
    return this.sounds.clips.items.reduce((sum, { duration }) => sum + duration, 0);
  }

  open(): Promise<void> {
    return this.sounds.initAudios(this.audioPaths);
  }

  pick(assets: MediaAsset[]): void {
    void this.sounds.addFromAlbum(assets);
  }

  async exportSplice(): Promise<void> {
    const files = this.sounds.clips.items.map(({ file }) => file);
    // With fewer than two files the message goes to `run` along with the job, instead of being
    // thrown here.
    const validationError = files.length < 2 ? '至少需要2个音频才能拼接' : undefined;
    await this.exporting.run(joinJob(this.length), files, validationError);
  }
}
