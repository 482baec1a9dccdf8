import type { ComponentType } from 'react';
import { SubTabContentGonglue } from '../guide/gonglue/SubTabContentGonglue';
import { SubTabContentNotice } from '../guide/notice/SubTabContentNotice';
import { SubTabContentSupportPlatforms } from '../guide/SubTabContentSupportPlatforms';
import type { SourceInfoItem } from '../model/parseResult';
import { SourceContentAudio } from './audio/SourceContentAudio';
import { SourceContentImage } from './image/SourceContentImage';
import { SourceContentText } from './text/SourceContentText';
import { SourceContentVideo } from './video/SourceContentVideo';

export interface TabItemContentProps {
  data: SourceInfoItem;
  /** The caption: what is saved is named after it. */
  sourceTitle?: string;
  mergeableAudioUri?: string;
  /** A notice within a page that scrolls by itself is drawn at full length. */
  scrollEnabled?: boolean;
  /** Where the download manager's button is out of sight, nothing flies there. */
  hideDownloadAddAnim?: boolean;
}

const views: Partial<Record<string, ComponentType<TabItemContentProps>>> = {
  video: SourceContentVideo,
  audio: SourceContentAudio,
  image: SourceContentImage,
  text: SourceContentText,
  notice: SubTabContentNotice,
  support_platforms: SubTabContentSupportPlatforms,
  gonglue: SubTabContentGonglue,
  gonglue_plugin: SubTabContentGonglue,
};

/** The view of one tab of a result. */
export function TabItemContent(props: TabItemContentProps) {
  const { info_type } = props.data;
  const View = Object.hasOwn(views, info_type) ? views[info_type] : undefined;
  return View ? <View {...props} /> : null;
}
