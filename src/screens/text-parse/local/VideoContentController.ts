/*
 * Keeps the selected local file, together with an optional trimmed version of it, and starts its
 * extraction. All pickers lead to `choose`, which stores the file with what is known and lets
 * `measure` fill in the rest later. Trimming happens on another screen, whose result comes back
 * through the emitter and is laid over the original. The getters prefer the trimmed version, so
 * the preview, further trimming and the extraction all work on what the user sees. The extraction
 * picks the audio or the video pipeline by the type of the file.
 */
import { makeAutoObservable, runInAction } from 'mobx';
import { confirmRemoval } from '@/components';
import { decodeFilePath, exists, getMediaDuration, getVideoInfo, stat } from '@/media';
import { type MediaAsset, pickSingleDocument } from '@/media/picker';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { emitter } from '@/services/emitter';
import { onLifecycle } from '@/services/lifecycle';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { single } from '@/services/single';
import { UserStore } from '@/services/user';
import { forgetInputWithAccount } from '@/services/user/ownership';
import { isOfOtherAccount, Recordings } from '../parsing/Recordings';
import {
  formatOf,
  getMediaTypeFromFilename,
  type LocalMediaInfo,
  type LocalMediaType,
} from './localMedia';
import { runLocalAudioTextParsePipeline, runLocalVideoTextParsePipeline } from './pipelines';

/**
 * A file and its details stay in one object, so a late measurement can be written to the file it
 * was made for.
 */
interface Choice {
  uri: string;
  info: LocalMediaInfo;
}

/**
 * Zeros stand for values not known yet. `measure` looks up size and duration only where they are
 * 0.
 */
const UNKNOWN = { filename: '', format: '', duration: 0, fileSize: 0, width: 0, height: 0 };

/** The selected local file, shared by the video and the audio panel. */
export class VideoContentController {
  static readonly shared = single(() => new VideoContentController());

  isMediaPickerVisible = false;
  isImportMoreModalVisible = false;
  /**
   * There is never a trimmed version without an original: `choose` and `clear` reset both, and
   * `applyTrimResult` does nothing without a selection.
   */
  private original: Choice | undefined = undefined;
  private trimmed: Choice | undefined = undefined;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
    forgetInputWithAccount(() => this.uri, this.clear);
    // A recording is also offered here while its account is logged out.
    onLifecycle('accountChanged', () => {
      if (isOfOtherAccount(this.original?.uri ?? '')) this.clear();
    });
  }

  get uri(): string {
    return (this.trimmed ?? this.original)?.uri ?? '';
  }

  get videoInfo(): LocalMediaInfo | undefined {
    return (this.trimmed ?? this.original)?.info;
  }

  get isTrimmed(): boolean {
    return !!this.trimmed;
  }

  /**
   * Taken from the name of the original, so trimming can't change the type even if the trimmed
   * file has another extension.
   */
  get mediaType(): LocalMediaType {
    return getMediaTypeFromFilename(this.original?.info.filename);
  }

  setMediaPickerVisible(isVisible: boolean): void {
    this.isMediaPickerVisible = isVisible;
  }

  setImportMoreModalVisible(isVisible: boolean): void {
    this.isImportMoreModalVisible = isVisible;
  }

  didPickButtonClicked(): void {
    this.isMediaPickerVisible = true;
  }

  async onSelectFromFile(): Promise<void> {
    const file = await pickSingleDocument().catch((error) => reportFailure(error, '无法读取文件'));
    if (file) this.onDocumentPickForVideo(file);
  }

  onDocumentPickForVideo({ uri, name, size }: { uri: string; name?: string; size?: number }): void {
    // The duration is left out here, so it starts at 0 and is measured.
    this.choose(uri, { filename: name ?? '', fileSize: size ?? 0 });
  }

  onMediaPickerSelect([asset]: MediaAsset[]): void {
    this.isMediaPickerVisible = false;
    if (!asset) return;
    const { uri, filename, playableDuration, width, height } = asset;
    this.choose(uri, { filename: filename ?? '', duration: playableDuration ?? 0, width, height });
  }

  async goToTrimPage(): Promise<void> {
    const { uri, mediaType } = this;
    if (!uri) return;
    // A name with a known audio extension settles it without opening the file. Only the others are
    // probed, as 'voice message.opus' counts as video by its name.
    if (mediaType === 'audio' || (await hasOnlySound(uri))) {
      // Registered before navigating, so that the handler is in place when the trim screen reports
      // its result.
      emitter.awaitResult('audioTrimCompleted', this.applyTrimResult);
      navigate('AudioClip', { audioPath: uri, returnMode: true });
    } else {
      emitter.awaitResult('videoTrimCompleted', this.applyTrimResult);
      navigate('VideoClipTime', { videoPath: uri, returnMode: true });
    }
  }

  applyTrimResult({ path }: { path: string }): void {
    // The selection may have been cleared while the trim screen was open. A result without a file
    // to belong to is dropped.
    if (!this.videoInfo) return;
    // Keeps the name, but resets duration and size, as those of the untrimmed file would otherwise
    // pass for known and never be measured.
    const info = { ...this.videoInfo, duration: 0, fileSize: 0, format: formatOf(path) || 'MP4' };
    this.trimmed = { uri: path, info };
    // Reads the field back instead of passing the object stored above. MobX keeps an observable
    // copy of it, and only changes to that copy redraw the preview.
    void measure(this.trimmed);
  }

  clear(): void {
    this.original = undefined;
    this.trimmed = undefined;
  }

  didRemoveButtonClicked(): void {
    // Asks with the address of the original, because the trimmed version has an address of its
    // own.
    const { uri = '' } = this.original ?? {};
    const recordings = Recordings.shared();
    const remove = () => {
      recordings.remove(uri);
      this.clear();
    };
    // The only copy of a screen recording that was offered here for a retry.
    if (recordings.has(uri)) confirmRemoval('确认删除这段录音吗？删除后无法恢复', '删除', remove);
    else remove();
  }

  restoreOriginal(): void {
    this.trimmed = undefined;
    showToast(this.mediaType === 'audio' ? '已恢复原始音频' : '已恢复原始视频');
  }

  /** The type of the file determines the upload, regardless of the panel. */
  async didParseButtonClicked(panel: LocalMediaType): Promise<void> {
    // Taken together before the first wait, so the check and the upload concern the same file even
    // if the selection changes meanwhile.
    const { uri, videoInfo, mediaType } = this;
    UmengHelper.onEvent(
      mediaType === 'audio'
        ? UmengEventId.EventButtonTextParseAudioParseClicked
        : UmengEventId.EventButtonTextParseVideoParseClicked,
    );
    if (!UserStore.shared().checkLogin()) return;
    if (!videoInfo) return showToast(panel === 'audio' ? '请选择音频文件' : '请选择视频文件');
    // The selection is only an address, and the file behind it can have disappeared since it was
    // chosen.
    if (!(await isThere(uri))) {
      showToast('文件已被清除，请重新选择', { type: 'error' });
      Recordings.shared().remove(uri);
      return this.clear();
    }
    if (mediaType === 'audio') {
      const end = await runLocalAudioTextParsePipeline(uri);
      // A recording is given up only once its extraction is done. With any other end it stays
      // available for another try.
      if (end === 'done') Recordings.shared().remove(uri);
    } else await runLocalVideoTextParsePipeline({ uri, durationSec: videoInfo.duration });
  }

  private choose(uri: string, known: Partial<LocalMediaInfo>): void {
    // An empty address leaves the current selection untouched.
    if (!uri) return;
    this.original = { uri, info: { ...UNKNOWN, ...known, format: formatOf(known.filename) } };
    this.trimmed = undefined;
    void measure(this.original);
  }
}

/** Voice messages and call recordings often have an extension that doesn't tell (.opus, .3gp). */
async function hasOnlySound(uri: string): Promise<boolean> {
  // A picture width of 0 means that there is no video track to show, so sound without a width goes
  // to the audio screen.
  const { hasAudio, width } = await getVideoInfo(decodeFilePath(uri));
  return hasAudio && !width;
}

/**
 * Addresses of other apps' content aren't checked here and count as present.
 */
const isThere = async (uri: string): Promise<boolean> =>
  uri.startsWith('content://') || (await exists(decodeFilePath(uri)));

/** Changes the choice itself, so that a late result cannot affect a newer one. */
async function measure({ uri, info }: Choice): Promise<void> {
  // Both run side by side, and a failure gives 0 instead of losing the other value. A document of
  // 2048 bytes with no known duration keeps its size, and only the duration is read.
  const [fileSize, duration] = await Promise.all([
    info.fileSize || stat(uri.startsWith('content://') ? uri : decodeFilePath(uri)).catch(() => 0),
    info.duration || getMediaDuration(uri).catch(() => 0),
  ]);
  // After a wait the code is no longer inside an action, so the change needs one of its own.
  runInAction(() => Object.assign(info, { fileSize, duration }));
}
