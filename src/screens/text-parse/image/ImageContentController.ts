/*
 * Holds the picture chosen for text recognition and runs the recognition when the parse button is
 * pressed. A pick goes through the album permission to the picker, whose selection ends in
 * `setUri`. Parsing then uploads that picture, creates a task from the returned address and opens
 * the result screen. The text is kept with the picture it came from, so a second press shows it
 * again without another upload. The busy state and progress steps live in the shared
 * `TextParseController`, not here.
 */
import { makeAutoObservable } from 'mobx';
import type { MediaAsset } from '@/media/picker';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { mayPickPhoto } from '@/services/permissions/album';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { extensionOf } from '@/services/uploads/localFile';
import { UserStore } from '@/services/user';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { afterInteractions } from '@/services/waiting';
import { createTextParseImageTask } from '../model/api';
import { TextParseController } from '../parsing/TextParseController';
import { objectKeyFor, uploadWithProgress } from '../parsing/upload';

export class ImageContentController {
  static readonly shared = single(() => new ImageContentController());

  uri = '';
  isMediaPickerVisible = false;
  /** Text of the chosen picture. There are no records of it, and recognising it again may cost credits. */
  private recognisedText = '';

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    forgetInputWithAccount(
      () => this.uri,
      () => this.setUri(''),
    );
  }

  setUri(uri: string): void {
    this.uri = uri;
    // The text belongs to the picture in `uri`, so every change of picture must drop it, or the
    // next press would open the text of the old one.
    this.recognisedText = '';
  }

  setMediaPickerVisible(isVisible: boolean): void {
    this.isMediaPickerVisible = isVisible;
  }

  async didPickButtonClicked(): Promise<void> {
    if (await mayPickPhoto()) this.setMediaPickerVisible(true);
  }

  onMediaPickerSelect([asset]: MediaAsset[]): void {
    this.isMediaPickerVisible = false;
    if (asset?.uri) this.setUri(asset.uri);
  }

  async didParseButtonClicked(): Promise<void> {
    const controller = TextParseController.shared();
    // Read before the first wait, because the user may choose another picture while this one is
    // being processed.
    const { uri } = this;
    UmengHelper.onEvent(UmengEventId.EventButtonTextParseImageParseClicked);
    if (!UserStore.shared().checkLogin() || controller.isBusy) return;
    if (!uri) return showToast('请选择图片');
    if (this.recognisedText) return navigate('TextParseTextResult', { text: this.recognisedText });
    // There is no wait between the `isBusy` test and this call, so a second press finds the
    // controller already taken. The `finally` block releases it on each way out, including the
    // early return after a failed upload.
    controller.beginParsing({ withoutHistory: true });
    try {
      // The query is cut off first, so 'a.JPG?x=1' is examined as 'a.JPG'.
      const extension = extensionOf(uri.split('?')[0]!).toLowerCase();
      const { url } = await uploadWithProgress(uri, objectKeyFor('image', extension));
      if (!url) return showToast('图片上传失败', { type: 'error' });
      controller.setParsingStep('querying');
      const text = (await createTextParseImageTask({ image_url: url }))?.text;
      // A text that arrives after the picture was changed is still shown, but not kept, since it
      // would be taken for the text of the new picture.
      if (uri === this.uri) this.keepText(text);
      void showRecognised(text);
    } catch (error) {
      reportFailure(error, '识别失败，请重试');
    } finally {
      controller.endParsing();
    }
  }

  /**
   * A missing text becomes '', which counts as nothing kept, so the next press recognises the
   * picture again.
   */
  private keepText(text = ''): void {
    this.recognisedText = text;
  }
}

async function showRecognised(text?: string): Promise<void> {
  await afterInteractions();
  if (text) navigate('TextParseTextResult', { text });
  else showToast('未提取到任何文字', { type: 'error' });
}
