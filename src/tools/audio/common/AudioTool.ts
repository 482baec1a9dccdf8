import { makeAutoObservable } from 'mobx';
import { decodeFilePath } from '@/media';
import { documentPickerAudioTypes, type PickedFile, pickSingleDocument } from '@/media/picker';
import type { ExportJob } from '@/tools/common/export/exportJob';
import { ToolExport } from '@/tools/common/export/ToolExport';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { AUDIO, type InputKind } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { AudioPreview } from './AudioPreview';

export interface AudioToolOptions {
  /** How the work copy is named. */
  copy?: Partial<Pick<InputKind, 'prefix' | 'extensions'>>;
}

/** A sound of the phone's files, whose copy goes with the visit; undefined when none was chosen. */
export function pickAudio(visit: ToolVisit): Promise<PickedFile | undefined> {
  return visit.run(async () => {
    const picked = await pickSingleDocument({ type: documentPickerAudioTypes }).catch(() =>
      visit.toast(AUDIO.texts.unreadable),
    );
    if (!picked) return undefined;
    visit.files.add(decodeFilePath(picked.uri));
    return picked;
  });
}

/** A tool that works on one sound: from its choice to the file that is made of it. */
export class AudioTool {
  input?: InputFile = undefined;
  /** As the user knows the file, when he picked it here. */
  fileName?: string = undefined;
  readonly visit: ToolVisit;
  readonly exporting: ToolExport;
  readonly preview: AudioPreview;

  constructor(audioPath?: string, options: AudioToolOptions = {}) {
    this.visit = new ToolVisit({ ...AUDIO, ...options.copy });
    this.exporting = new ToolExport(this.visit);
    this.preview = new AudioPreview(this.visit);
    if (audioPath) this.setInput({ uri: audioPath });
    makeAutoObservable(this, {}, { autoBind: true });
  }

  get needsInput(): boolean {
    return !this.input;
  }

  /** Without a sound the document picker comes first. */
  async open(): Promise<void> {
    if (!this.needsInput) return;
    const picked = await pickAudio(this.visit);
    if (picked) this.setInput(picked);
    else this.visit.leave();
  }

  setInput({ uri, name }: PickedFile): void {
    this.input?.close();
    this.input = this.visit.input(uri);
    this.fileName = name;
    this.preview.show(this.input);
  }

  /** Tells the user how it went, or why his choices do not allow it; gives the file that he got. */
  export(job: ExportJob, objection?: string): Promise<string | undefined> {
    if (!objection) this.preview.pause();
    return this.exporting.runOn(job, this.input, objection);
  }
}
