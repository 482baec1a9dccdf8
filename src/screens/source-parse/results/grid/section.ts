import type { DownloadTaskOptions } from '@/screens/download';
import type { SourceItem, SourceKind } from '../../model/parseResult';
import {
  audioToFileOptions,
  imageDownloadOptions,
  videoDownloadOptions,
} from '../../saving/downloadOptions';

interface Section {
  heading: string;
  /** File name if neither the caption nor the tab provides one. */
  fileTitle: string;
  lineForGridItem: (item: SourceItem) => string | undefined;
  describe: (item: SourceItem, title: string) => DownloadTaskOptions | undefined;
}

/** Texts and functions for each kind of media in a section with several items. */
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
