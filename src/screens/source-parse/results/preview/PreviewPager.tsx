import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { PreviewItem } from './PreviewItem';
import { SourcePreviewController } from './SourcePreviewController';

/** One page per item. Only the current page and its neighbours have content. */
export const PreviewPager = observer(() => {
  const { currentIndex, sourceList, setCurrentIndex } = SourcePreviewController.shared();
  const { width } = useWindowDimensions();
  if (currentIndex < 0) return <View style={styles.pager} />;
  return (
    <ScrollView
      // Remounts on a new window width, or it would stop between two pages.
      key={width}
      horizontal
      pagingEnabled
      showsHorizontalScrollIndicator={false}
      contentOffset={{ x: currentIndex * width, y: 0 }}
      onMomentumScrollEnd={({ nativeEvent }) =>
        setCurrentIndex(Math.round(nativeEvent.contentOffset.x / width))
      }
      style={styles.pager}
    >
      {sourceList.map((source, index) => (
        <View key={String(index)} style={[styles.page, { width }]}>
          {Math.abs(index - currentIndex) <= 1 && (
            <PreviewItem source={source} isCurrent={index === currentIndex} />
          )}
        </View>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({ pager: { flex: 1 }, page: { flexGrow: 1 } });
