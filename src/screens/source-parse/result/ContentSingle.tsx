/*
 * Shows the tabs of one result, either as a pager of fixed height or as the selected page alone.
 * The tabs come from the mix controller's single result or, without a controller, from the
 * sourceList prop. Turning to another tab pauses the video player.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { videoPlayerEvent } from '@/media';
import { colors } from '@/theme';
import { clampIndex } from '../clampIndex';
import { Pager } from '../components/Pager';
import type { SourceParseMixController } from '../mix/SourceParseMixController';
import type { SourceInfoItem } from '../model/parseResult';
import { findTab, getMergeableAudioUriFromInfoList } from '../model/sources';
import { TabItemContent } from './TabItemContent';

interface Props {
  mixController?: SourceParseMixController;
  /** Shown without a controller. */
  sourceList?: SourceInfoItem[];
  /** Without it only the selected page is drawn, at full length. */
  height?: number;
  selectedIndex: number;
}

/** The tabs of one result as pages; the tab bar turns them. */
export const ContentSingle = observer((props: Props) => {
  const { mixController, height, selectedIndex } = props;
  const single = mixController?.singleController;
  // A controller's list wins even when it is empty; the prop is used only if there is no
  // controller list.
  const list = single?.sourceList ?? props.sourceList ?? [];
  const version = single?.resultVersion ?? 0;
  const selected = clampIndex(selectedIndex, list);
  // Keeps the effect from pausing the player when the component mounts; only later changes of the
  // selected page do.
  const isFirst = useRef(true);

  useEffect(() => {
    if (!isFirst.current) videoPlayerEvent.pause();
    isFirst.current = false;
  }, [selected]);

  const shared = {
    sourceTitle: findTab(list, 'text')?.source_list?.[0]?.text,
    mergeableAudioUri: getMergeableAudioUriFromInfoList(list),
  };
  // Only a missing height leads here; a height of 0 would still give the pager. The item is
  // checked because an empty list has none.
  if (height === undefined) {
    const item = list[selected];
    return (
      <View style={styles.ground}>
        {item && <TabItemContent {...shared} data={item} scrollEnabled={false} />}
      </View>
    );
  }
  // The version in the key mounts a new pager for each new result. The keys of the pages include
  // the position, so two image tabs become "image-0" and "image-1".
  return (
    <Pager
      key={`single-result-${version}`}
      index={selected}
      isAnimated
      style={[styles.ground, { height }]}
    >
      {list.map((item, index) => (
        <TabItemContent key={`${item.info_type}-${String(index)}`} {...shared} data={item} />
      ))}
    </Pager>
  );
});

const styles = StyleSheet.create({ ground: { backgroundColor: colors.white } });
