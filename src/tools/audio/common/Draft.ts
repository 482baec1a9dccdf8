import { makeAutoObservable, runInAction } from 'mobx';
import { fileStamp } from '@/services/formatters';
import { toPublicFolder, withoutDelivery } from '@/tools/common/export/deliveries';
import type { ExportJob } from '@/tools/common/export/exportJob';
import type { ToolExport } from '@/tools/common/export/ToolExport';
import type { InputFile } from '@/tools/common/visit/InputFile';
import type { ToolVisit } from '@/tools/common/visit/ToolVisit';

const generateOutputFileName = ({ name, extension }: ExportJob): string =>
  `${name}_${fileStamp()}${extension}`;

/**
 * The result of a tool that first makes a temporary file and saves it when the user asks for it.
 */
export class Draft {
  path?: string = undefined;
  private fileName = '';

  constructor(
    private readonly tool: { visit: ToolVisit; exporting: ToolExport },
    private readonly texts: { made: string; failed: string; missing: string },
  ) {
    makeAutoObservable<this, 'tool' | 'texts'>(
      this,
      { tool: false, texts: false },
      { autoBind: true },
    );
  }

  /** Also fixes the name to save the file under: the job's name with the current local time. */
  async make(job: ExportJob, input: InputFile): Promise<void> {
    const { visit, exporting } = this.tool;
    if (exporting.isRunning) return;
    this.clear();
    this.fileName = generateOutputFileName(job);
    const deliver = withoutDelivery(this.texts.made);
    const onFailure = () => visit.toast(this.texts.failed);
    const path = await exporting.run({ ...job, deliver, onFailure }, [input]);
    runInAction(() => {
      this.path = path;
    });
  }

  clear(): void {
    if (this.path) this.tool.visit.discard(this.path);
    this.path = undefined;
  }

  /** Resolves with the path of the temporary file after saving a copy of it. */
  async save(): Promise<string | undefined> {
    const { path, fileName, texts } = this;
    return (
      path && this.tool.exporting.save(path, toPublicFolder('audio', { fileName }), texts.missing)
    );
  }
}
