/*
 * Lays the found media out as full-width pages in a horizontal list and reports the page in view
 * to the shared results. That index comes back to the pages, where it decides which player is
 * active. Loaded sizes and durations go up through onLoad under the item's URL.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { FlatList, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { SniffMediaItem } from '@/platform/contracts/RNWebViewSniffer';
import type { VideoLoad } from '@/platform/views';
import { $styles, spacing } from '@/theme';
import { SniffController } from '../store/SniffController';
import { Audio, Video } from './players';

interface Props {
  /**
   * Images use this too, with a duration of 0.
   */
  onLoad(url: string, loaded: VideoLoad): void;
}

const Medium = observer(
  ({ item, index, onLoad }: Props & { item: SniffMediaItem; index: number }) => {
    const { previewSourceIndex, isPreviewModalVisible } = SniffController.shared().results;
    const uri = item.source_url;
    if (item.media_type === 'image') {
      return (
        <Image
          source={{ uri }}
          resizeMode="contain"
          style={styles.image}
          onLoad={({ nativeEvent }) =>
            onLoad(uri, { naturalSize: nativeEvent.source, duration: 0 })
          }
        />
      );
    }
    const Player = item.media_type === 'audio' ? Audio : Video;
    // Both conditions matter: swiping away changes the index, while closing the sheet changes just
    // the visibility. Either one makes the player pause.
    return (
      <Player
        source={{ uri }}
        isActive={isPreviewModalVisible && index === previewSourceIndex}
        onLoad={(loaded) => onLoad(uri, loaded)}
      />
    );
  },
);

export const PreviewPager = observer(({ onLoad }: Props) => {
  const { results } = SniffController.shared();
  const { width } = useWindowDimensions();
  // Pages need an explicit height, which is known after the list's first layout. Until then it is
  // 0.
  const [height, setHeight] = useState(0);
  // Frozen at mount, since scrolling changes the index later and the start position must not
  // follow it.
  const [start] = useState(() => results.previewSourceIndex);
  // getItemLayout lets the list open at `start` without measuring earlier pages: at a width of
  // 390, page 3 begins at 1170. Rounding switches the index halfway between pages, so an offset of
  // 600 gives 1.54 and thus page 2. Keys are URLs, which must be unique in the data.
  return (
    <FlatList
      data={results.data}
      keyExtractor={(item) => item.source_url}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      initialScrollIndex={start}
      initialNumToRender={1}
      windowSize={3}
      getItemLayout={(_, index) => ({ index, length: width, offset: width * index })}
      scrollEventThrottle={32}
      style={$styles.flex1}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      // Scrolling with a mouse wheel has no end event.
      onScroll={({ nativeEvent }) =>
        results.setPreviewSourceIndex(Math.round(nativeEvent.contentOffset.x / width))
      }
      renderItem={({ item, index }) => (
        <View style={[styles.page, { width, height }]}>
          <Medium item={item} index={index} onLoad={onLoad} />
        </View>
      )}
    />
  );
});

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', paddingHorizontal: spacing.$16 },
  image: { width: '100%', height: '100%' },
});
