/*
 * Holds the tabs of a single post's result and carries out what the settings ask for once it is
 * there: autoplay, saving to the album, or sniffing after a failure. The getters pick the video,
 * image and text tabs from `sourceList`, and the other methods build on them, so the list has to
 * be set before they are called. Automatic saves share one last step that drops sources without a
 * URL.
 */
import { makeAutoObservable, observableRef } from 'mobx';
import { DownloadStore, type DownloadTaskOptions } from '@/screens/download';
import { navigate } from '@/services/navigation';
import { quietly } from '@/services/quietly';
import type { SniffInfo, SourceInfoItem, SourceItem } from '../../model/parseResult';
import { resolveDefaultVideoFpsIndex } from '../../model/qualities';
import { findTab, getMergeableAudioUriFromInfoList } from '../../model/sources';
import { type RecordCover, SourceParseRecordStore } from '../../records/SourceParseRecordStore';
import {
  fpsDownloadOverrides,
  imageDownloadOptions,
  videoDownloadOptions,
} from '../../saving/downloadOptions';
import { SourceParseSettingsStore } from '../../stores/SourceParseSettingsStore';

/**
 * Gives undefined for a source without a quality list; the index is not resolved then.
 */
function defaultFpsOf({ video_fps_list: list }: SourceItem) {
  const { autoSelectBestQuality } = SourceParseSettingsStore.shared();
  return list?.[resolveDefaultVideoFpsIndex(list, autoSelectBestQuality)];
}

/** The result of extracting a single post. */
export class SourceParseMixSingleController {
  /** Incremented for every result, to reset the views' state. */
  resultVersion = 0;
  /** Undefined while there is no result. */
  status: boolean | undefined;
  /**
   * Replaced as a whole, since it is observed by reference.
   */
  sourceList: SourceInfoItem[] = [];

  constructor() {
    makeAutoObservable(this, { sourceList: observableRef }, { autoBind: true });
  }

  get singleVideoSource(): SourceInfoItem | undefined {
    return findTab(this.sourceList, 'video');
  }

  get singleImageSource(): SourceInfoItem | undefined {
    return findTab(this.sourceList, 'image');
  }

  get singleTextSource(): SourceInfoItem | undefined {
    return findTab(this.sourceList, 'text');
  }

  setStatus(status: boolean | undefined): void {
    this.status = status;
  }

  /**
   * The list is assigned before the autoplay flag is worked out, because `singleVideoSource` reads
   * it. The flag is also written when false, which clears one left by an earlier result.
   */
  replaceResult(tabs: SourceInfoItem[]): void {
    this.resultVersion++;
    this.sourceList = tabs;
    const settings = SourceParseSettingsStore.shared();
    settings.setPendingExtractAutoplay(settings.autoPlay && !!this.singleVideoSource);
  }

  /**
   * Unlike `replaceResult`, this does not raise the version, so the views keep their state.
   */
  setSourceList(tabs: SourceInfoItem[]): void {
    this.sourceList = tabs;
    if (!tabs.length) SourceParseSettingsStore.shared().setPendingExtractAutoplay(false);
  }

  saveContentRecord(content: string, cover?: RecordCover): void {
    SourceParseRecordStore.shared().addRecord({ content, ...cover });
  }

  /**
   * The cover consists of the first text and the first image; a missing image leaves the poster
   * undefined.
   */
  saveRecordHandler(content: string): void {
    const poster = this.singleImageSource?.source_list?.[0]?.image_url;
    this.saveContentRecord(content, { text: this.caption, poster });
  }

  /**
   * Opens the sniffing page only if the result allows it, has a URL and the setting is on.
   */
  autoSniffHandler(sniffInfo?: SniffInfo): void {
    if (
      !sniffInfo?.is_can_sniff ||
      !sniffInfo.url ||
      !SourceParseSettingsStore.shared().autoSniffWithFailure
    )
      return;
    navigate('Sniff', { url: sniffInfo.url, autoSniffWhenFailure: true });
  }

  /** Saves what the page's save button would: its qualities are only for a single video. */
  videoAutoSaveAlbumHandler(): void {
    if (!SourceParseSettingsStore.shared().videoAutoSaveAlbum) return;
    const sources = this.singleVideoSource?.source_list ?? [];
    const sound = getMergeableAudioUriFromInfoList(this.sourceList);
    const title = this.caption || '视频下载';
    const options = sources.map((source, index) => {
      // Several videos are numbered, as in "A_1" and "A_2", and saved without a quality override.
      // A lone video keeps the plain title and takes the default quality, if it has any.
      if (sources.length > 1) return videoDownloadOptions(source, `${title}_${index + 1}`);
      const fps = defaultFpsOf(source);
      return videoDownloadOptions(source, title, fps && fpsDownloadOverrides(source, fps, sound));
    });
    this.saveUnasked(options);
  }

  imageAutoSaveAlbumHandler(): void {
    if (!SourceParseSettingsStore.shared().imageAutoSaveAlbum) return;
    const sources = this.singleImageSource?.source_list ?? [];
    const options = sources.map((source, index) =>
      imageDownloadOptions(source, `${this.caption || '图集下载'}_${index + 1}`),
    );
    this.saveUnasked(options);
  }

  /**
   * Creates no task at all if no source has a URL.
   */
  private saveUnasked(options: DownloadTaskOptions[]): void {
    const savable = options.filter(({ uri }) => uri);
    if (savable.length) quietly(DownloadStore.shared().createTasks(savable));
  }

  /**
   * Empty without a text tab, so the callers that save files use `||` to reach their default
   * title.
   */
  private get caption(): string {
    return this.singleTextSource?.source_list?.[0]?.text ?? '';
  }
}
