export interface PhotoAlbum {
  /** Newest first; `after` is the cursor of the page before. */
  assets(query: AssetQuery): AssetPage;
  albums(assetType: AssetType): Album[];
  /** Copies a file into the album and answers with its address there; an earlier file of its name stays. */
  save(file: string, options: { album: string; type?: 'photo' | 'video' }): string;
  /** The system's own picker; an empty list when it was closed. */
  pick(options: { mediaType: 'photo' | 'video' | 'mixed'; selectionLimit: number }): PickedMedia[];
}

export type AssetType = 'Photos' | 'Videos' | 'All';

export interface AssetQuery {
  assetType: AssetType;
  first: number;
  after?: string;
  /** Album title; all albums without it. */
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
