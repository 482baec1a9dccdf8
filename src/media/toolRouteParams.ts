/**
 * What a tool screen can be opened with. Addresses are plain paths, "file://", "content://" or
 * "ph://" addresses or web addresses.
 */
export interface ToolRouteParams {
  videoPath?: string;
  imagePath?: string;
  /** Set beside `imagePath` by the landing page. */
  imageUri?: string;
  videoPaths?: string[];
  mediaPaths?: string[];
  imagePaths?: string[];
  audioPaths?: string[];
  audioPath?: string;
  mediaPath?: string;
  mediaType?: string;
  mainVideoPath?: string;
  /** The result goes back to the screen that opened this one. */
  returnMode?: boolean;
  taskId?: string;
  resultPath?: string;
  prefillRemoteUrls?: string[];
  allResults?: object[];
  currentIndex?: number;
}
