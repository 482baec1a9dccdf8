/*
 * Draws the clips as a strip of tiles in the order in which they will be joined. A tap goes
 * through the tool, which pauses playback and rewinds a clip that is already selected, while
 * reordering and deleting go straight to the clip list.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet } from 'react-native';
import { videoPlayerEvent } from '@/media/player';
import { ICON_VOICE_9 } from '@/theme/pictures';
import { ClipBadge } from '@/tools/common/clips/ClipTile';
import { VideoStrip, VideoTile } from '../common/VideoStrip';
import type { SpliceTool } from './SpliceTool';

/**
 * A tile shows the length after trimming, in milliseconds: a range from 2000 to 10,000 gives 8000.
 * It is 0 until the clip has been measured.
 */
export const ThumbnailList = observer(({ tool }: { tool: SpliceTool }) => {
  // `move` and `remove` are called without the list in front, so they must not depend on it as
  // `this`.
  const { items, selectedIndex, move, remove } = tool.clips;
  return (
    <VideoStrip
      visit={tool.visit}
      items={items}
      selectedIndex={selectedIndex}
      onReorder={move}
      onReorderDragStart={videoPlayerEvent.pause}
      renderItem={(clip, index) => (
        <VideoTile
          index={index}
          length={clip.trimEnd - clip.trimStart}
          thumbnailUri={clip.thumbnailUri}
          selected={index === selectedIndex}
          onPress={() => tool.select(index)}
          onDelete={() => remove(index)}
        >
          {clip.muted && (
            <ClipBadge corner="topLeft">
              <Image source={ICON_VOICE_9} style={styles.muted} />
            </ClipBadge>
          )}
          {clip.filterId !== 'none' && <ClipBadge corner="bottomRight" text="🎨" />}
        </VideoTile>
      )}
    />
  );
});

const styles = StyleSheet.create({
  muted: { width: 16, height: 16 },
});
