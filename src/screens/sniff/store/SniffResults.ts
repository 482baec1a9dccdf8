import { makeAutoObservable, observableRef } from 'mobx';
import type { SniffMediaItem } from '@/platform/contracts/RNWebViewSniffer';
import type { Point } from '@/screens/download';
import { folderOf } from '@/services/webAddresses';

const LABELS = { video: '视频', image: '图片', audio: '音频' };

export interface SourceTypeOption {
  key: keyof typeof LABELS;
  label: string;
}

/** Media found during a visit to the browser, with the user's selection. */
export class SniffResults {
  sourceList: SniffMediaItem[] = [];
  sourceTypeIndex = 0;
  /** In bytes. */
  minFileSize = 0;
  /** In the order of selection. Items hidden by a filter or by another tab stay selected. */
  selectedSourceList: SniffMediaItem[] = [];
  videoPosterMap = new Map<string, string>();
  isPreviewModalVisible = false;
  previewSourceIndex = 0;
  isDownloadAddAnimVisible = false;
  downloadAnimStartPosition: Point | null = null;
  downloadAnimTargetPosition: Point | null = null;

  constructor() {
    makeAutoObservable(
      this,
      { sourceList: observableRef, selectedSourceList: observableRef },
      { autoBind: true },
    );
  }

  /** Excludes the segments of playlists that were found. */
  get videoList(): SniffMediaItem[] {
    const videos = this.sourceList.filter((item) => item.media_type === 'video');
    const folders = videos
      .filter((item) => item.format === 'm3u8')
      .map((item) => folderOf(item.source_url))
      .filter(Boolean);
    return videos.filter(
      ({ format, source_url }) =>
        format !== 'ts' || !folders.some((folder) => source_url.startsWith(folder)),
    );
  }

  get imageList(): SniffMediaItem[] {
    return this.sourceList.filter((item) => item.media_type === 'image');
  }

  get audioList(): SniffMediaItem[] {
    return this.sourceList.filter((item) => item.media_type === 'audio');
  }

  get sourceTypeOptions(): SourceTypeOption[] {
    const keys = this.videoList.length
      ? (['video', 'image', 'audio'] as const)
      : (['image', 'video', 'audio'] as const);
    return keys.map((key) => ({ key, label: LABELS[key] }));
  }

  get currentSourceType(): SourceTypeOption['key'] {
    return this.sourceTypeOptions[this.sourceTypeIndex]!.key;
  }

  get fileSizeRange(): { min: number; max: number }[] {
    return this.sourceTypeOptions.map(({ key }) => ({
      min: 0,
      max: this[`${key}List`].reduce((max, { size }) => Math.max(max, size), 0),
    }));
  }

  /** Items of the grid. */
  get data(): SniffMediaItem[] {
    return this[`${this.currentSourceType}List`].filter(({ size }) => size >= this.minFileSize);
  }

  get selectedSourceUrlSet(): Set<string> {
    return new Set(this.selectedSourceList.map((item) => item.source_url));
  }

  get isSelectedAll(): boolean {
    const selected = this.selectedSourceUrlSet;
    return this.data.length > 0 && this.data.every((item) => selected.has(item.source_url));
  }

  setSourceList(list: SniffMediaItem[]): void {
    // Each event contains new objects. Unchanged items keep the old ones, so that their cells don't
    // render again.
    const known = new Map(this.sourceList.map((item) => [JSON.stringify(item), item]));
    const seen = new Set<string>();
    this.sourceList = list
      .filter(({ source_url }) => !seen.has(source_url) && seen.add(source_url))
      .map((item) => known.get(JSON.stringify(item)) ?? item);
  }

  addVideoPoster(videoUrl: string, posterUrl: string): void {
    this.videoPosterMap.set(videoUrl, posterUrl);
  }

  setSourceTypeIndex(index: number): void {
    if (index !== this.sourceTypeIndex) this.minFileSize = 0;
    this.sourceTypeIndex = index;
  }

  setMinFileSize(bytes: number): void {
    this.minFileSize = bytes;
  }

  didSourceItemSelectChange(item: SniffMediaItem, isSelected: boolean): void {
    const others = this.selectedSourceList.filter((other) => other.source_url !== item.source_url);
    this.selectedSourceList = isSelected ? [...others, item] : others;
  }

  didSelectAllButtonClicked(): void {
    if (this.data.length) this.selectedSourceList = this.isSelectedAll ? [] : this.data;
  }

  openPreview(index: number): void {
    this.previewSourceIndex = index;
    this.isPreviewModalVisible = true;
  }

  closePreview(): void {
    this.isPreviewModalVisible = false;
  }

  setPreviewSourceIndex(index: number): void {
    this.previewSourceIndex = index;
  }

  startDownloadAddAnim(position: Point): void {
    this.downloadAnimStartPosition = position;
    this.isDownloadAddAnimVisible = true;
  }

  setDownloadAddAnimVisible(isVisible: boolean): void {
    this.isDownloadAddAnimVisible = isVisible;
  }

  setDownloadAnimTargetPosition(position: Point): void {
    this.downloadAnimTargetPosition = position;
  }
}
