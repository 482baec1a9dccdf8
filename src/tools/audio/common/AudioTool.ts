import { makeAutoObservable } from 'mobx';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { AudioPreview } from '@/tools/common/sound/AudioPreview';
import { pickAudioOrLeave } from '@/tools/common/sound/pickAudio';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';

/** The state of a tool that edits one sound: its input, preview and export. */
export class AudioTool {
  input?: InputFile = undefined;
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  readonly preview: AudioPreview;

  constructor(audioPath?: string) {
    this.visit = new ToolVisit(AUDIO);
    this.exporting = new ToolExport(this.visit);
    this.preview = new AudioPreview(this.visit);
    if (audioPath) this.setInput(audioPath);
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get needsInput(): boolean {
    return !this.input;
  }

  /** Opens the document picker if the tool was opened without a sound. */
  async open(): Promise<void> {
    if (!this.needsInput) return;
    const uri = await pickAudioOrLeave(this.visit);
    if (uri) this.setInput(uri);
  }

  private setInput(uri: string): void {
    this.input = this.visit.input(uri);
    this.preview.show(this.input);
  }

  /**
   * Exports and shows the result, or only shows the given error. Resolves with the path of the
   * exported file.
   */
  export(job: ExportJob, validationError?: string): Promise<string | undefined> {
    if (!validationError) this.preview.pause();
    return this.exporting.runOn(job, this.input, validationError);
  }
}
