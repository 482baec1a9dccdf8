/*
 * Keeps the name of the chosen document for the file panel, and nothing else of the file. Picking
 * sets the name, clearing resets it, and the parse button only records an event and shows a
 * notice.
 */
import { makeAutoObservable } from 'mobx';
import { pickSingleDocument } from '@/media/picker';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { forgetInputWithAccount } from '@/services/user/ownership';

/** The document selected for text extraction. */
export class FileContentController {
  static readonly shared = single(() => new FileContentController());

  /**
   * Undefined means that no file is chosen, whereas '' is a chosen file without a name.
   */
  fileName: string | undefined = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    // `clear` can be passed as it is only because the line above has already bound it.
    forgetInputWithAccount(() => this.fileName, this.clear);
  }

  async pick(): Promise<void> {
    const file = await pickSingleDocument().catch((error) => reportFailure(error, '无法读取文件'));
    if (file) this.setFileName(file.name ?? '');
  }

  clear(): void {
    this.fileName = undefined;
  }

  /** The server cannot process documents. */
  didParseButtonClicked(): void {
    UmengHelper.onEvent(UmengEventId.EventButtonTextParseFileParseClicked);
    showToast('暂不支持文件提取，请使用音频转文字');
  }

  private setFileName(name: string): void {
    this.fileName = name;
  }
}
