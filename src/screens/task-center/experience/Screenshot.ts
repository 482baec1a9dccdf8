/*
 * Uploads a picked picture and keeps its server URL together with the local file to display. A
 * newer pick or `clear` makes older uploads outdated, so their results are ignored.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { latest } from '@/services/latest';
import { showToast } from '@/services/overlays';
import { uploadFile } from '@/services/uploads';

/**
 * One of the two screenshots. When no upload is running, the visible picture is the one at `url`.
 */
export class Screenshot {
  url = '';
  private uploadedUri = '';
  private uploadingUri = '';
  private readonly uploads = latest();

  constructor() {
    makeAutoObservable<this, 'uploads'>(this, { uploads: false }, { autoBind: true });
  }

  get localUri(): string {
    // The new picture shows at once. If its upload fails, the view falls back to the last uploaded
    // one, which `url` still matches.
    return this.uploadingUri || this.uploadedUri;
  }

  get isUploading(): boolean {
    return this.uploadingUri !== '';
  }

  async upload(uri: string): Promise<void> {
    const isLatest = this.uploads.begin();
    this.uploadingUri = uri;
    const result = await uploadFile({ filePath: uri, scene: 'experience_task' }).catch(() => null);
    // An outdated upload must not touch `uploadingUri`, which may belong to a newer one by now.
    if (!isLatest()) return;
    runInAction(() => {
      this.uploadingUri = '';
      if (!result?.url) return showToast('上传失败', { type: 'error' });
      this.url = result.url;
      this.uploadedUri = uri;
    });
  }

  clear(): void {
    this.uploads.drop();
    this.url = '';
    this.uploadedUri = '';
    this.uploadingUri = '';
  }
}
