import { makeAutoObservable } from 'mobx';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import { AudioPreview } from '@/tools/common/sound/AudioPreview';
import { pickAudioOrLeave } from '@/tools/common/sound/pickAudio';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { AUDIO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';

/** A tool that works on one sound: from its choice to the file that is made of it. */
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

  /** Without a sound the document picker comes first. */
  async open(): Promise<void> {
    if (!this.needsInput) return;
    const uri = await pickAudioOrLeave(this.visit);
    if (uri) this.setInput(uri);
  }

  private setInput(uri: string): void {
    this.input = this.visit.input(uri);
    this.preview.show(this.input);
  }

  /** Tells the user how it went, or why his choices do not allow it; gives the file that he got. */
  export(job: ExportJob, validationError?: string): Promise<string | undefined> {
    if (!validationError) this.preview.pause();
    return this.exporting.runOn(job, this.input, validationError);
  }
}
