import type { DownloadTaskOptions } from '@/screens/download';
import type { SourceItem, SourceKind } from '../../model/parseResult';
import {
  audioToFileOptions,
  imageDownloadOptions,
  videoDownloadOptions,
} from '../../saving/downloadOptions';

interface Section {
  heading: string;
  /** Names a file when neither the caption nor the tab does. */
  fileTitle: string;
  lineForGridItem: (item: SourceItem) => string | undefined;
  describe: (item: SourceItem, title: string) => DownloadTaskOptions | undefined;
}

/** What the kinds of media of a section with several items differ in. */
export const sections: Record<SourceKind, Section> = {
  video: {
    heading: '视频下载',
    fileTitle: '视频下载',
    lineForGridItem: (item) => item.video_url?.trim(),
    describe: videoDownloadOptions,
  },
  image: {
    heading: '图集下载',
    fileTitle: '图集下载',
    lineForGridItem: (item) => item.image_url?.trim(),
    describe: imageDownloadOptions,
  },
  audio: {
    heading: '音频下载',
    fileTitle: '音频下载',
    lineForGridItem: (item) => item.audio_url?.trim() || item.video_url?.trim(),
    describe: audioToFileOptions,
  },
  text: {
    heading: '素材下载',
    fileTitle: '',
    lineForGridItem: (item) => item.text?.trim(),
    describe: () => undefined,
  },
};
