import { StyleSheet } from 'react-native';
import { formatDuration } from '@/services/formatters';
import { spacing } from '@/theme';
import { ClipStrip, type ClipStripProps, STRIP_TILE } from '@/tools/common/clips/ClipStrip';
import { ClipBadge, ClipTile, type ClipTileProps } from '@/tools/common/clips/ClipTile';
import type { ToolVisit } from '@/tools/common/visit/ToolVisit';

interface VideoStripProps<T> extends Omit<ClipStripProps<T>, 'title' | 'tileSize' | 'onAddMore'> {
  /** Its album opens from the last tile. */
  visit: ToolVisit;
}

/** The list of clips in a tool that joins videos. Render each clip as a `VideoTile`. */
export const VideoStrip = <T extends { id: string }>({ visit, ...strip }: VideoStripProps<T>) => (
  <ClipStrip
    {...strip}
    title="视频列表："
    tileSize={STRIP_TILE}
    onAddMore={() => visit.openPicker(false)}
    style={styles.strip}
  />
);

interface VideoTileProps extends Omit<ClipTileProps, 'size' | 'label' | 'placeholder'> {
  index: number;
  /** Milliseconds; 0 while unknown. */
  length: number;
}

export const VideoTile = ({ index, length, children, ...tile }: VideoTileProps) => (
  <ClipTile {...tile} size={STRIP_TILE} label={`视频${index + 1}`} placeholder="视频">
    {length > 0 && <ClipBadge corner="bottomLeft" text={formatDuration(length / 1000)} />}
    {children}
  </ClipTile>
);

const styles = StyleSheet.create({ strip: { paddingTop: spacing.$12 } });
