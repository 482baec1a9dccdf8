/*
 * Holds the state of converting one sound: the input, its probed details, the target format and
 * the draft made from them. `open` has to come first, since `handleConvert` does nothing without
 * an input. A conversion yields a draft, which is saved only on request and is dropped when the
 * format changes.
 */
import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import {
  type AudioFormatConfig,
  EXTENDED_AUDIO_FORMAT_CONFIGS,
  type MediaProbeResult,
  probeMediaFile,
  scanMediaFile,
  stat,
} from '@/media';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { pickAudioOrLeave } from '@/tools/common/sound/pickAudio';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { Draft } from '../common/Draft';
import { convertJob } from './convertJob';

interface Source extends MediaProbeResult {
  path: string;
  /** Derived from the file's extension, e.g. "FLAC". */
  format: string;
}

/**
 * Takes the extension before a query or the end: "song.flac?x=1" gives "FLAC". A name without one
 * is shown as "MP3".
 */
const getSourceFormatName = (uri: string): string =>
  /\.([a-z\d]+)(?:\?|$)/i.exec(uri)?.[1]?.toUpperCase() ?? 'MP3';

export class ConvertTool {
  /**
   * Must stay above `exporting`, whose initializer reads it; fields are initialized from top to
   * bottom.
   */
  readonly visit = new ToolVisit(AUDIO);
  readonly exporting = new ToolExport(this.visit);
  readonly draft = new Draft(this, {
    made: '转换成功',
    failed: '转换失败',
    missing: '转换后的文件不存在',
  });
  /**
   * The explicit `undefined` creates the property, as `makeAutoObservable` tracks only those that
   * exist when it runs.
   */
  input?: InputFile = undefined;
  source?: Source = undefined;
  /** Why loading the source has failed. */
  failure?: string = undefined;
  /** Size in bytes of the source, or of the latest converted file; 0 if unknown. */
  size = 0;
  selectedFormat = EXTENDED_AUDIO_FORMAT_CONFIGS[0]!;

  constructor(private readonly audioPath?: string) {
    makeAutoObservable(
      this,
      { source: observableRef, selectedFormat: observableRef },
      { autoBind: true },
    );
  }

  get needsInput(): boolean {
    return !this.input;
  }

  async open(): Promise<void> {
    const uri = this.audioPath || (await pickAudioOrLeave(this.visit));
    if (uri)
      await this.loadAudioInfo(this.visit.input(uri)).catch(() => this.fail('读取音频信息失败'));
  }

  /**
   * Sets `input` before anything is awaited, so `needsInput` turns false at once. `source` appears
   * only when probe, size and description are all there; if one of them throws, `open` reports it.
   */
  private async loadAudioInfo(input: InputFile): Promise<void> {
    this.input = input;
    const path = await input.path();
    if (!path) return this.fail('无法读取音频文件');
    // `describe()` prepares the conversion, so that it starts at once.
    const [probe, size] = await Promise.all([probeMediaFile(path), input.size(), input.describe()]);
    // Only a warning: the details are still shown, but the screen keeps the start button disabled.
    if (!probe.hasAudioStream) this.visit.toast('该文件不包含音频流');
    runInAction(() => {
      this.source = { ...probe, path, format: getSourceFormatName(input.uri) };
      this.size = size;
    });
  }

  private fail(failure: string): void {
    this.failure = failure;
    this.visit.toast(failure);
  }

  /**
   * A draft in the old format must not be offered for saving under the new one. Choosing the
   * current format again keeps it.
   */
  handleFormatChange(target: AudioFormatConfig): void {
    if (target !== this.selectedFormat) this.draft.clear();
    this.selectedFormat = target;
  }

  async handleConvert(): Promise<void> {
    if (!this.input) return;
    await this.draft.make(convertJob(this.selectedFormat), this.input);
    // Without a draft, or if `stat` fails, this is falsy and the size shown before is kept.
    const size = this.draft.path && (await stat(this.draft.path).catch(() => 0));
    runInAction(() => {
      this.size = size || this.size;
    });
  }

  async handleSaveAudio(): Promise<void> {
    const path = await this.draft.save();
    if (path) await scanMediaFile(path);
  }
}
