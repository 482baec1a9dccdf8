import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pager } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { colors } from '@/theme';
import { clampIndex } from '../model/clampIndex';
import type { SourceInfoItem } from '../model/parseResult';
import { findTab, getMergeableAudioUriFromInfoList } from '../model/sources';
import { TabItemContent } from './TabItemContent';

interface Props {
  sourceList: SourceInfoItem[];
  /** Resets the pages when it changes, even if the result looks the same. */
  resultVersion?: number;
  /** If missing, only the selected page is rendered, at its full height. */
  height?: number;
  selectedIndex: number;
}

/** The tabs of one result as pages. The tab bar switches between them. */
export function ContentSingle({
  sourceList: list,
  resultVersion = 0,
  height,
  selectedIndex,
}: Props) {
  const selected = clampIndex(selectedIndex, list);
  // As a clean-up, it runs before the video of the next page starts.
  useEffect(() => videoPlayerEvent.pause, [selected]);

  const shared = {
    sourceTitle: findTab(list, 'text')?.source_list?.[0]?.text,
    mergeableAudioUri: getMergeableAudioUriFromInfoList(list),
  };
  if (height === undefined) {
    const item = list[selected];
    return (
      <View style={styles.ground}>
        {item && (
          <TabItemContent key={resultVersion} {...shared} data={item} scrollEnabled={false} />
        )}
      </View>
    );
  }
  return (
    <Pager
      key={`single-result-${resultVersion}`}
      index={selected}
      isAnimated
      style={[styles.ground, { height }]}
    >
      {list.map((item, index) => (
        <TabItemContent key={`${item.info_type}-${String(index)}`} {...shared} data={item} />
      ))}
    </Pager>
  );
}

const styles = StyleSheet.create({ ground: { backgroundColor: colors.white } });
