import { useEffect, useRef, useState } from 'react';
import { Pager } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { $styles } from '@/theme';
import { ColorfulTabBar } from '../guide/tab-bar/ColorfulTabBar';
import type { SourceInfoItem } from '../model/parseResult';
import { findTab, getMergeableAudioUriFromInfoList } from '../model/sources';
import { runPendingLeave, whileSheetShows } from '../stores/leavePreview';
import { PreviewSheet } from './PreviewSheet';
import { TabItemContent } from './TabItemContent';

/** Excludes guides, which belong to the screen's tabs and not to a result. */
const shownKinds = new Set(['video', 'audio', 'image', 'text', 'notice', 'support_platforms']);

interface Props {
  visible: boolean;
  infoList: SourceInfoItem[];
  onClose(): void;
}

/** The result of one post, with a tab for each kind of media. */
export function SourceParseInfoPreviewSheet({ visible, infoList, onClose: close }: Props) {
  const isVisible = visible && infoList.length > 0;
  // Keeps the list while the sheet closes, because the caller may already have emptied it.
  const shown = useRef(infoList);
  if (isVisible) shown.current = infoList;
  const list = shown.current;
  const [selected, setSelected] = useState(0);

  useEffect(() => (isVisible ? whileSheetShows(close) : undefined), [isVisible, close]);

  // Resets only a visible sheet, so the page doesn't change while the sheet closes.
  useEffect(() => {
    if (isVisible) setSelected(0);
  }, [list, isVisible]);

  function turnTo(index: number) {
    videoPlayerEvent.pause();
    setSelected(index);
  }

  const shared = {
    sourceTitle: findTab(list, 'text')?.source_list?.[0]?.text,
    mergeableAudioUri: getMergeableAudioUriFromInfoList(list),
    hideDownloadAddAnim: true,
  };
  return (
    <PreviewSheet isVisible={isVisible} height={496} onClose={close} onModalHide={runPendingLeave}>
      <ColorfulTabBar
        tabs={list.map(({ title }) => title ?? '')}
        selectedIndex={selected}
        onTabPress={turnTo}
      />
      <Pager index={selected} style={$styles.flex1}>
        {list.map((item, index) =>
          shownKinds.has(item.info_type) ? (
            <TabItemContent key={String(index)} {...shared} data={item} />
          ) : null,
        )}
      </Pager>
    </PreviewSheet>
  );
}
