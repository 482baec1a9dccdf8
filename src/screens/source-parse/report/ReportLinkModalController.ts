import { makeAutoObservable } from 'mobx';
import { showToast } from '@/services/overlays';
import { reportFailure, request } from '@/services/request';
import { single } from '@/services/single';

/** Dialog to report a link that cannot be extracted. */
export class ReportLinkModalController {
  static readonly shared = single(() => new ReportLinkModalController());

  isVisible = false;
  link = '';
  /** "view" if the link was passed to `show`, and cannot be edited. */
  model: 'edit' | 'view' = 'edit';

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  show(link?: string): void {
    this.model = link ? 'view' : 'edit';
    this.link = link ?? '';
    this.isVisible = true;
  }

  setVisible(isVisible: boolean): void {
    this.isVisible = isVisible;
  }

  setLink(text: string): void {
    this.link = text;
  }

  setModel(model: 'edit' | 'view'): void {
    this.model = model;
  }

  /** Rejects if the dialog has to stay open: without a link, or if the request fails. */
  async didConfirmButtonClicked(): Promise<void> {
    const link = this.link.trim();
    if (!link) {
      showToast('请输入链接');
      throw new Error('No link to report');
    }
    const requestParams = { category: 'bug', content: `上报链接：${link}` };
    await request({ api: '/api/feedback/submit', requestParams }).catch((error) => {
      reportFailure(error);
      throw error;
    });
    this.setVisible(false);
    showToast('已上报链接,\n感谢您的反馈', { type: 'success' });
  }
}

export const showReportLinkModal = (link?: string): void =>
  ReportLinkModalController.shared().show(link);
