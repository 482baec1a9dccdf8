export interface PhotoAlbum {
  /** Returns a page of assets, newest first. `after` is the `endCursor` of the previous page. */
  assets(query: AssetQuery): AssetPage;
  albums(assetType: AssetType): Album[];
  /**
   * Copies a file into the album and returns its URL there. It keeps its name, unless that is taken.
   * The album "Camera" is the folder "DCIM/Camera".
   */
  save(file: string, options: { album: string; type?: 'photo' | 'video' }): string;
  /** Opens the system's media picker; returns an empty list if the user cancels. */
  pick(options: { mediaType: 'photo' | 'video' | 'mixed'; selectionLimit: number }): PickedMedia[];
}

export type AssetType = 'Photos' | 'Videos' | 'All';

export interface AssetQuery {
  assetType: AssetType;
  first: number;
  after?: string;
  /** Title of the album; all albums by default. */
  album?: string;
}

export interface AlbumAsset {
  uri: string;
  filename: string;
  width: number;
  height: number;
  /** Seconds; 0 for photos. */
  playableDuration: number;
  mediaType: 'photo' | 'video';
  /** Epoch milliseconds. */
  creationTime: number;
  modificationTime: number;
}

export interface AssetPage {
  assets: AlbumAsset[];
  endCursor?: string;
  hasNextPage: boolean;
}

export interface Album {
  title: string;
  count: number;
  cover?: string;
}

export interface PickedMedia {
  uri: string;
  fileName: string;
  duration?: number;
  width?: number;
  height?: number;
  fileSize?: number;
}
