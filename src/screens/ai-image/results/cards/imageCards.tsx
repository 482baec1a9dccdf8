/*
 * Provides the cards that show covers and product pictures as a horizontal strip with buttons for
 * saving. The product cover card has one selected index, which its parent owns, while the card for
 * comparison posts works on an `ImagePicks` that its header and its strip both observe. Product
 * pictures cannot be selected.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { saveAiImageUrisToAlbumDirect } from '@/tasks/saveAiImages';
import { spacing } from '@/theme';
import type { ImagePicks } from '../ImagePicks';
import { coverHeight, ImageTile, type ImageTileProps } from './ImageTile';
import { type CardAction, ResultCard, useInnerWidth } from './ResultCard';

interface StripProps extends Pick<ImageTileProps, 'urls' | 'previewSceneName' | 'onToggle'> {
  /**
   * Called while the strip renders, so that its observer tracks the selection. `picks.has` stays
   * the same function, so a changed prop would not cause an update.
   */
  isPicked?(index: number): boolean;
}

/** Shows two and a half pictures, to indicate that there are more. */
const Strip = observer(({ isPicked, ...tile }: StripProps) => {
  // With an inner width of 316 and gaps of 8, a picture is (316 - 16) / 2.5 = 120 wide. Two
  // pictures, two gaps and a half picture then fill 240 + 16 + 60 = 316.
  const width = (useInnerWidth() - 2 * spacing.$8) / 2.5;
  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
    >
      {[...tile.urls.keys()].map((index) => (
        <ImageTile
          key={index}
          {...tile}
          index={index}
          isNumbered
          isPicked={isPicked?.(index)}
          style={{ width, height: coverHeight(width) }}
        />
      ))}
    </ScrollView>
  );
});

/**
 * Saves the whole list, whichever cover is selected.
 */
const saveAll = (urls: string[]): CardAction => ({
  text: '保存全部',
  enableHaptics: true,
  onPress: () => saveAiImageUrisToAlbumDirect(urls),
});

/**
 * With a partial selection this picks all images; it clears them only if all are picked. The label
 * is read when the action is created, so the calling component must be an observer.
 */
export const pickAllAction = (picks: ImagePicks): CardAction => ({
  text: picks.hasAll ? '取消全选' : '全选',
  onPress: picks.toggleAll,
});

/**
 * Haptics are off while nothing is picked, because a press then only shows the hint.
 */
export const savePickedAction = (picks: ImagePicks, saveEmptyHint: string): CardAction => ({
  text: '保存',
  enableHaptics: picks.picked.length > 0,
  onPress: () => picks.save(saveEmptyHint),
});

interface CoverProps {
  urls: string[];
  selectedIndex: number;
  onSelectIndex(index: number): void;
}

/**
 * The index starts at 0 and the label at 1, so index 0 is shown as picture 1.
 */
export const ProductCoverImageCard = ({ urls, selectedIndex, onSelectIndex }: CoverProps) => (
  <ResultCard
    title="封面图"
    pickedCount={`已选第${selectedIndex + 1}张`}
    actions={[saveAll(urls)]}
    isEmpty={!urls.length}
    emptyText="暂无封面图"
  >
    <Strip
      urls={urls}
      previewSceneName="封面图"
      isPicked={(index) => index === selectedIndex}
      onToggle={onSelectIndex}
    />
  </ResultCard>
);

/**
 * An observer in its own right, because the count and the actions are read here and not in the
 * strip.
 */
export const DuibiaoCoverImageMultiCard = observer(({ picks }: { picks: ImagePicks }) => (
  <ResultCard
    title="封面图"
    pickedCount={`已选${picks.picked.length}张`}
    actions={[pickAllAction(picks), savePickedAction(picks, '请先选择要保存的封面')]}
    isEmpty={!picks.urls.length}
    emptyText="暂无封面图"
  >
    <Strip
      urls={picks.urls}
      previewSceneName="封面图"
      isPicked={picks.has}
      onToggle={picks.toggle}
    />
  </ResultCard>
));

export const ProductImageCard = ({ urls }: { urls: string[] }) => (
  <ResultCard
    title="产品图"
    count={`共${urls.length}张（全部使用）`}
    actions={[saveAll(urls)]}
    isEmpty={!urls.length}
    emptyText="暂无产品图"
  >
    <Strip urls={urls} previewSceneName="产品图" />
  </ResultCard>
);

const styles = StyleSheet.create({ strip: { gap: spacing.$8 } });
