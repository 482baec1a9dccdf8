/*
 * Shows the clips to be joined as a strip of tiles, each with a name and a length, in the order of
 * the list. Reordering and deleting act directly on the `ClipList`, while selecting and adding go
 * through callbacks, so that the screen can pause its player first.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Icon, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { colors, spacing } from '@/theme';
import type { ClipList } from '@/tools/common/clips/ClipList';
import { ClipStrip, STRIP_TILE } from '@/tools/common/clips/ClipStrip';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { controlStyles } from '@/tools/common/controls/look';
import type { SpliceAudioItem } from './JoinTool';

interface AudioThumbnailListProps {
  audios: ClipList<SpliceAudioItem>;
  /**
   * Receives the position in the current order, which changes when clips are dragged or removed;
   * don't keep it as an identifier.
   */
  onSelect(index: number): void;
  onAddMore(): void;
}

export const AudioThumbnailList = observer(
  ({ audios, onSelect, onAddMore }: AudioThumbnailListProps) => {
    // Read here, inside the observer, so that a new selection renders the strip again even though
    // the tiles are built in a callback.
    const { items, selectedIndex } = audios;
    return (
      <ClipStrip
        items={items}
        selectedIndex={selectedIndex}
        onAddMore={onAddMore}
        title="音频列表："
        tileSize={STRIP_TILE}
        onReorder={audios.move}
        renderItem={({ name, duration }, index) => (
          <ClipTile
            size={STRIP_TILE}
            label={name}
            selected={index === selectedIndex}
            onPress={() => onSelect(index)}
            onDelete={() => audios.remove(index)}
          >
            <Icon
              icon="audio_6"
              size={18}
              color={colors.tint}
              containerStyle={[controlStyles.centered, styles.disc]}
            />
            <Text text={name} size="10" numberOfLines={1} style={styles.name} />
            <ClipBadge corner="bottomLeft" text={formatDuration(duration / 1000)} />
          </ClipTile>
        )}
      />
    );
  },
);

/**
 * The disc's radius is half its side of 30, which makes it a circle. The name is capped in width
 * so that a long one is cut off within its tile.
 */
const styles = StyleSheet.create({
  disc: { width: 30, height: 30, borderRadius: 15, backgroundColor: colors.tint10 },
  name: {
    maxWidth: 60,
    marginTop: spacing.$2,
    marginBottom: spacing.$6,
    color: colors.textSecondary,
  },
});
