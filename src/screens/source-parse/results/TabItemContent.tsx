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
  /** Caption of the post, used to name downloads. */
  sourceTitle?: string;
  mergeableAudioUri?: string;
  /** False renders a notice at full height, for a page that scrolls. */
  scrollEnabled?: boolean;
  /** Set where the download manager's button, the target of the animation, is hidden. */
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

/** Renders one tab of a result. */
export function TabItemContent(props: TabItemContentProps) {
  const { info_type } = props.data;
  const View = Object.hasOwn(views, info_type) ? views[info_type] : undefined;
  return View ? <View {...props} /> : null;
}
