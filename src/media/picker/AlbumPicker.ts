/*
 * Holds the state behind the picker's screen and loads media from the phone's album page by page.
 * Opening starts two independent requests, one for the first page of all media and one for the
 * list of albums. Switching albums and loading further pages both go through one private method,
 * which remembers the newest request and drops the answers of older ones. The selection is kept
 * apart from the listed media, so it survives a switch to another album.
 */
import { makeAutoObservable, observable, observableRef, runInAction } from 'mobx';
import type { Album, AlbumAsset, AssetPage, AssetType } from '@/platform/contracts/PhotoAlbum';
import { showToast } from '@/services/overlays';
import { photoAlbum } from '../phone';

export type MediaAsset = AlbumAsset;

export interface PickerLimits {
  selectionMode: 'single' | 'multiple';
  maxSelectCount: number;
  minSelectCount: number;
}

/**
 * Number of items requested at a time.
 */
const PAGE = 30;

/** State of the open album picker: the listed media, and those selected. */
export class AlbumPicker {
  assets: MediaAsset[] = [];
  albums: Album[] = [];
  /** Title of the selected album; undefined for all albums. */
  album: string | undefined;
  /**
   * Set after the first answer, even a failed one, and never reset, so the grid's spinner appears
   * only once.
   */
  isLoaded = false;
  /** Loading the last page failed. */
  hasFailed = false;
  /** In the order in which they were tapped. */
  readonly chosen = observable.map<string, MediaAsset>({}, { deep: false });
  /**
   * Where the next page starts; it belongs to the album shown, so both change together.
   */
  private cursor: string | undefined;
  private hasMore = true;
  /**
   * The newest request while it runs. It serves as a lock for further pages and as the mark by
   * which an outdated answer is recognised.
   */
  private query: Promise<AssetPage> | undefined;

  constructor(
    readonly assetType: AssetType,
    readonly limits: PickerLimits,
  ) {
    // The two lists are replaced as a whole and never changed in place, so observing the reference
    // is enough. The map is observable by itself. Binding lets components pass methods such as
    // loadMore directly as callbacks.
    makeAutoObservable<this, 'cursor' | 'hasMore' | 'query'>(
      this,
      {
        assets: observableRef,
        albums: observableRef,
        chosen: false,
        limits: false,
        assetType: false,
        cursor: false,
        hasMore: false,
        query: false,
      },
      { autoBind: true },
    );
  }

  get total(): number {
    return this.albums.reduce((sum, { count }) => sum + count, 0);
  }

  /**
   * At least one item is needed even if the minimum is 0, so an empty selection can't be
   * confirmed.
   */
  get canConfirm(): boolean {
    return this.chosen.size >= Math.max(1, this.limits.minSelectCount);
  }

  async open(): Promise<void> {
    void this.showAlbum(undefined);
    // If this fails, the list of albums is empty, but the media are still shown.
    const albums = await photoAlbum.albums(this.assetType).catch(() => []);
    runInAction(() => {
      this.albums = albums;
    });
  }

  /** Switches to another album. The current one stays visible until the new one has loaded. */
  async showAlbum(album: string | undefined): Promise<void> {
    await this.load(album, undefined);
  }

  /**
   * Called repeatedly while the user scrolls, so it does nothing during a request or after the
   * last page. After a failure, the cursor is unchanged and the next call tries the same page
   * again.
   */
  async loadMore(): Promise<void> {
    if (this.hasMore && !this.query) await this.load(this.album, this.cursor);
  }

  private async load(album: string | undefined, after: string | undefined): Promise<void> {
    const query = photoAlbum.assets({ assetType: this.assetType, first: PAGE, album, after });
    this.query = query;
    const page = await query.catch(() => null);
    // The user has selected another album meanwhile.
    if (this.query !== query) return;
    // Code after an await is no longer part of the action, so the changes are grouped here and
    // observers see them together. On failure only the flags change, and the album, its items and
    // its cursor stay.
    runInAction(() => {
      this.query = undefined;
      this.isLoaded = true;
      this.hasFailed = !page;
      if (!page) return;
      this.album = album;
      // No cursor means a first page, which replaces the items; any other page is appended.
      this.assets = after === undefined ? page.assets : [...this.assets, ...page.assets];
      this.cursor = page.endCursor;
      this.hasMore = page.hasNextPage;
    });
  }

  toggle(asset: MediaAsset): void {
    const { maxSelectCount: most } = this.limits;
    // Deselecting comes before the check of the limit, so it also works when the selection is
    // full.
    if (this.chosen.delete(asset.uri)) return;
    if (this.chosen.size >= most) {
      showToast(`最多只能选择 ${most} 个`);
      return;
    }
    this.chosen.set(asset.uri, asset);
    if (this.chosen.size === most) showToast(`已选择 ${most} 个，已达上限`);
  }
}
