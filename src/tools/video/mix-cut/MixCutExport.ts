import { downloadFile } from '@/media';
import { isWebUrl } from '@/services/validators';
import { ToolExport } from '@/tools/common/export/ToolExport';
import type { InputFile } from '@/tools/common/visit/InputFile';
import { VIDEO } from '@/tools/common/visit/inputKinds';
import { ToolVisit } from '@/tools/common/visit/ToolVisit';
import { type MixCutSettings, mixCutJob } from './mixCutJob';

/** One export, with a visit of its own: once cancelled it says nothing, and no later start revives it. */
export class MixCutExport {
  private readonly visit = new ToolVisit(VIDEO);
  private readonly exporting = new ToolExport(this.visit);

  get progress(): number {
    return this.exporting.progress;
  }

  /** Gives the path of the result; none after a failure, which the user has been told, or a cancel. */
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

  /** A clip of the web is fetched by its address as it came: decoded, a signed one would name something else. */
  private async resolveClipInputPath(uri: string): Promise<string> {
    if (!isWebUrl(uri)) return uri;
    const path = this.visit.workPath('temp_video_download', '.mp4');
    // A failure leaves no file.
    await downloadFile(uri, path).catch(() => {});
    return path;
  }
}
