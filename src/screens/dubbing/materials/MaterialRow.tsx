/*
 * Draws a material as a row with a cover that plays it, its title and duration, a star and a
 * button that opens the settings sheet. A row gets only its item from the list and calls the
 * library from `LibraryContext` for everything that changes state. `OwnUploadRow` wraps the same
 * row in a swipe action for deletion and leaves out the star.
 */
import { createContext, memo, useContext } from 'react';
import { Image, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Button, Icon, PressableIcon, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, radius, spacing } from '@/theme';
import { SwipeRow } from '../components/SwipeRow';
import { useSample } from '../components/useSample';
import type { Material } from './api';
import type { MaterialLibrary } from './MaterialLibrary';

/** Library that the rows below belong to. */
export const LibraryContext = createContext<MaterialLibrary | undefined>(undefined);

function Cover({ item: { title, cover_url, source_url } }: { item: Material }) {
  // The hook sits in the cover rather than in the row, so a change of its playing state renders
  // only the cover.
  const { isSounding, toggle } = useSample({ uri: source_url });
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${isSounding ? '停止' : '播放'}${title}`}
      style={styles.cover}
      onPress={toggle}
    >
      {!!cover_url && <Image source={{ uri: cover_url }} style={StyleSheet.absoluteFill} />}
      {isSounding && (
        <View style={styles.overlay}>
          <Icon icon="voice_8" size={22} color={colors.white} />
        </View>
      )}
    </Pressable>
  );
}

/**
 * `memo` compares `item` by reference and the row is no observer, so a changed `is_favorite` shows
 * only if the list supplies a new object.
 */
export const MaterialRow = memo(
  ({ item, hasStar = true }: { item: Material; hasStar?: boolean }) => {
    // The assertion holds below the provider in `LibraryPage`. Without one, pressing a button
    // would throw.
    const library = useContext(LibraryContext)!;
    // Enlarged system text gets a second line, because a single one would cut the title much
    // earlier.
    const hasLargeText = useWindowDimensions().fontScale > 1;
    return (
      <View testID="material" style={styles.row}>
        <Cover item={item} />
        <View style={styles.texts}>
          <Text text={item.title} size="14" weight="500" numberOfLines={hasLargeText ? 2 : 1} />
          <Text text={formatDuration(item.duration ?? 0)} size="12" style={styles.duration} />
        </View>
        {hasStar && (
          <PressableIcon
            icon="star_2"
            size={20}
            color={item.is_favorite ? '#FFB930' : '#E1E1E1'}
            hitSlop={5}
            accessibilityLabel={item.is_favorite ? '取消收藏' : '收藏'}
            onPress={() => library.didFavoriteButtonClicked(item)}
          />
        )}
        <Button
          type="secondary"
          text="使用"
          textProps={{ size: '13', weight: '500' }}
          style={styles.use}
          onPress={() => library.didUseButtonClicked(item)}
        />
      </View>
    );
  },
);

export function OwnUploadRow({ item }: { item: Material }) {
  const library = useContext(LibraryContext)!;
  // The library removes the item only after the server has deleted it, so the row stays if the
  // request fails.
  const onPress = () => library.didDeleteButtonClicked(item);
  return (
    <SwipeRow actions={[{ text: '删除', type: 'danger', icon: 'delete_4', onPress }]}>
      <MaterialRow item={item} hasStar={false} />
    </SwipeRow>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    paddingVertical: spacing.$8,
    paddingHorizontal: spacing.$12,
  },
  cover: {
    width: 50,
    height: 50,
    overflow: 'hidden',
    borderRadius: radius.$10,
    backgroundColor: colors.tint10,
  },
  overlay: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.scrim,
  },
  texts: { flex: 1, gap: spacing.$4 },
  duration: { color: colors.textDim },
  use: { width: 52, height: 28, borderRadius: radius.$14 },
});
