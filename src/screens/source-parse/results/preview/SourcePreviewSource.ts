/** One medium of the preview screen. */
export interface SourcePreviewSource {
  /** A web address or a file of the phone. */
  uri: string;
  /** Names the download. */
  title?: string;
  mediaType: 'video' | 'image';
  poster?: string;
  /** A picture that a model has made. */
  isAIGenerated?: boolean;
  headers?: Record<string, string>;
  /** The sound of a silent video. */
  companionAudioUri?: string;
  companionAudioHeaders?: Record<string, string>;
}

declare module '@/services/routes' {
  interface Routes {
    SourcePreview: { activeIndex: number; sourceList: SourcePreviewSource[] };
  }
}
