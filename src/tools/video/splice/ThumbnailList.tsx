import { observer } from 'mobx-react-lite';
import { Image, StyleSheet } from 'react-native';
import { videoPlayerEvent } from '@/media/player';
import { formatDuration } from '@/services/formatters';
import { spacing } from '@/theme';
import { ICON_VOICE_9 } from '@/theme/pictures';
import { ClipStrip } from '@/tools/common/clips/ClipStrip';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import type { SpliceTool } from './SpliceTool';

const TILE = { width: 70, height: 90 };

export const ThumbnailList = observer(({ tool }: { tool: SpliceTool }) => {
  const { items, selectedIndex, move, remove } = tool.clips;
  return (
    <ClipStrip
      title="视频列表："
      items={items}
      tileSize={TILE}
      selectedIndex={selectedIndex}
      onReorder={move}
      onLift={videoPlayerEvent.pause}
      onAdd={() => tool.visit.openPicker(false)}
      style={styles.strip}
      renderItem={(clip, index) => (
        <ClipTile
          size={TILE}
          label={`视频${index + 1}`}
          placeholder="视频"
          thumbnailUri={clip.thumbnailUri}
          selected={index === selectedIndex}
          onPress={() => tool.select(index)}
          onDelete={() => remove(index)}
        >
          <ClipBadge
            corner="bottomLeft"
            text={formatDuration((clip.trimEnd - clip.trimStart) / 1000)}
          />
          {clip.muted && (
            <ClipBadge corner="topLeft">
              <Image source={ICON_VOICE_9} style={styles.muted} />
            </ClipBadge>
          )}
          {clip.filterId !== 'none' && <ClipBadge corner="bottomRight" text="🎨" />}
        </ClipTile>
      )}
    />
  );
});

const styles = StyleSheet.create({
  strip: { paddingTop: spacing.$12 },
  muted: { width: 16, height: 16 },
});
