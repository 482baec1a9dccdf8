import { downloadFile } from '@/media';
import { isWebUrl } from '@/services/validators';
import { ToolExport } from '@/tools/common/export/ToolExport';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { type MixCutSettings, mixCutJob } from './mixCutJob';

/**
 * A single export with its own visit, so that a cancelled one shows no messages and isn't continued
 * by a later start.
 */
export class MixCutExport {
  private readonly visit = new ToolVisit(VIDEO);
  private readonly exporting = new ToolExport(this.visit);

  get progress(): number {
    return this.exporting.progress;
  }

  /**
   * Returns the path of the result. Returns undefined if it was cancelled, or has failed and the
   * user was told.
   */
  async run(uris: string[], settings: MixCutSettings): Promise<string | undefined> {
    const { visit } = this;
    try {
      const inputs = await visit.run(() => this.prepare(uris));
      return inputs
        ? await this.exporting.run(mixCutJob(settings), inputs)
        : void visit.toast(VIDEO.texts.unreadable);
    } finally {
      visit.close();
    }
  }

  cancel(): void {
    this.visit.close();
  }

  private async prepare(uris: string[]): Promise<InputFile[] | undefined> {
    const inputs: InputFile[] = [];
    for (const uri of uris) {
      const input = this.visit.input(await this.resolveClipInputPath(uri));
      if (!(await input.path())) return undefined;
      inputs.push(input);
    }
    return inputs;
  }

  /** Uses the URL unchanged, because decoding would invalidate a signed one. */
  private async resolveClipInputPath(uri: string): Promise<string> {
    if (!isWebUrl(uri)) return uri;
    const path = this.visit.workPath('temp_video_download', '.mp4');
    // After a failure, the file is missing, which is reported later.
    await downloadFile(uri, path).catch(() => {});
    return path;
  }
}
