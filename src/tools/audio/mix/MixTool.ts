/*
 * Keeps the state of a mix and turns it into a preview or an export. Sounds arrive through `open`
 * or `pick` and become tracks in one list, which `sounds` and `clips` share and from which the
 * length and both commands are derived. A single player serves tracks and preview: `mode` chooses
 * its source, and `playerRequest` tells it what to do.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { FFmpegError, produce } from '@/media';
import type { MediaAsset } from '@/media/picker';
import { hasSound } from '@/tools/common/clips/probedClip';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { type RunOptions, ToolVisit } from '@/tools/common/visit/ToolVisit';
import { SoundList } from '../common/SoundList';
import { mixCommand, mixJob } from './mixJob';
import { calculateMixedDuration, createMixAudioItem, type MixAudioItem } from './tracks';

export class MixTool {
  readonly visit = new ToolVisit({ ...AUDIO, prefix: 'temp_mix_audio' });
  readonly exporting = new ToolExport(this.visit);
  readonly sounds = new SoundList<MixAudioItem>(this.visit, {
    create: createMixAudioItem,
    accepts: hasSound,
    onAdded: (tracks) => this.number(tracks),
    onSkipped: () => this.visit.toast('已自动跳过不含音轨的文件', 'info'),
    refusal: (input) => (input ? '该文件不包含音频流' : AUDIO.texts.unreadable),
  });
  readonly clips = this.sounds.clips;
  /** Whether the player has the selected track or the preview. */
  mode: 'single' | 'mixed' = 'single';
  isGenerating = false;
  /** Latest command for the player, which is executed after it has rendered the new source. */
  playerRequest?: { action: 'play' | 'pause' } = undefined;
  private previewPath?: string = undefined;

  constructor(private readonly audioPaths?: string[]) {
    // Binding allows methods to be passed on their own, as `writePreview` is to `run`. MobX only
    // observes properties that exist at this point, so the optional fields start with an explicit
    // undefined.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** In milliseconds. */
  get length(): number {
    return calculateMixedDuration(this.clips.items);
  }

  get playerPath(): string | undefined {
    return this.mode === 'mixed' ? this.previewPath : this.clips.selected?.input.path;
  }

  open(): Promise<void> {
    return this.sounds.initAudios(this.audioPaths);
  }

  pick(assets: MediaAsset[]): void {
    void this.sounds.addFromAlbum(assets);
  }

  /** Names new tracks by their position. The names don't change later. */
  private number(added: MixAudioItem[]): void {
    for (const { id } of added) {
      // The tracks must be in the list already, since `findIndex` would give -1 otherwise. The
      // first track added after two others is named 音频3.
      const place = this.clips.items.findIndex((track) => track.id === id);
      this.clips.update(id, { name: `音频${place + 1}` });
    }
  }

  addMore(): void {
    this.playerRequest = { action: 'pause' };
    this.sounds.setMenuOpen(true);
  }

  /**
   * Leaves the preview mode. A preview that is being generated carries on and is stored, but
   * doesn't start to play.
   */
  select(index: number, action: 'play' | 'pause' = 'pause'): void {
    this.clips.select(index);
    this.mode = 'single';
    this.playerRequest = { action };
  }

  async generateMixPreview(): Promise<void> {
    // The flag is set before the first `await`, so a second press during generation ends here.
    if (this.isGenerating) return;
    this.isGenerating = true;
    this.mode = 'mixed';
    this.playerRequest = { action: 'pause' };
    // On failure the result is a toast instead of a path, and the earlier preview stays in place.
    const path = await this.visit
      .run(this.writePreview)
      .catch((error) =>
        this.visit.toast(error instanceof FFmpegError ? '生成预览失败' : '生成预览出错'),
      );
    // Code after an `await` is no longer part of the action. Grouping the changes also keeps
    // observers from seeing a new path without its command.
    runInAction(() => {
      this.isGenerating = false;
      if (!path) return;
      // The old preview is discarded only when its successor exists.
      if (this.previewPath) this.visit.discard(this.previewPath);
      this.previewPath = path;
      // The user may have selected a track or started an export in the meantime.
      if (this.mode === 'mixed' && !this.exporting.isRunning)
        this.playerRequest = { action: 'play' };
    });
  }

  private async writePreview(run: RunOptions): Promise<string> {
    const located = await Promise.all(
      this.clips.items.map(async (track) => {
        const { path = '', sounds = [] } = (await track.file.describe()) ?? {};
        return { ...track, path, sounds };
      }),
    );
    // A file that can't be described has no path and is left out, so a preview can have fewer
    // tracks than the list.
    const tracks = located.filter(({ path }) => path);
    // Not being an `FFmpegError`, this leads to the second of the two toasts.
    if (!tracks.length) throw new Error('No track can be read');
    const path = this.visit.workPath('preview_mix', '.mp3');
    await produce(path, (output) => mixCommand(tracks, output, '128k'), run);
    return path;
  }

  async exportMix(): Promise<void> {
    const { items } = this.clips;
    if (items.length < 2) return this.visit.toast('至少需要2个音频才能混音', 'info');
    this.playerRequest = { action: 'pause' };
    // The job pairs tracks and files by index, so both come from the same array.
    await this.exporting.run(
      mixJob(items),
      items.map(({ file }) => file),
    );
  }
}
