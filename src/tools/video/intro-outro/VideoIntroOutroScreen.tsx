/*
 * Shows the preview of the selected clip, the total length and one card per slot, and leaves all
 * state to `IntroOutroTool`. Pressing a card calls `press`, which selects its clip or opens the
 * album, and the delete button calls `remove`. The stage shows a notice as long as the preview has
 * no URI, which is also the case after the selected slot has become empty. Export stays disabled
 * until the tool has the clips it needs and none is loading. The methods are passed without a
 * wrapper, which works because the tool binds them.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Text } from '@/components';
import { $styles, colors, spacing } from '@/theme';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { controlStyles } from '@/tools/common/controls/look';
import { formatMinutes } from '@/tools/common/format';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { StageNotice } from '../common/StageNotice';
import { restAtStart, VideoStage } from '../common/VideoStage';
import { IntroOutroTool } from './IntroOutroTool';
import { SLOT_TITLES, SLOTS, type Slot } from './introOutroJob';

/**
 * Stands in for the thumbnail of a clip that has none. An empty slot shows a plus sign instead.
 */
const PLACEHOLDERS: Record<Slot, string> = { intro: '🎬', main: '🎥', outro: '🎞️' };

/** Adds an intro, an outro or both to a video. */
export const VideoIntroOutroScreen = toolScreen(
  ({ mainVideoPath }: ToolRouteParams<'VideoIntroOutro'>) => new IntroOutroTool(mainVideoPath),
  ({ tool }) => (
    <ToolFrame
      tool={tool}
      title="添加片头片尾"
      exportDisabled={!tool.canExport}
      onExport={tool.exportIntroOutro}
      picker={{ assetType: 'Videos', selectionMode: 'single' }}
    >
      <VideoStage preview={tool.preview} player={{ onEnd: restAtStart(tool.preview) }}>
        {!tool.preview.uri && (
          <StageNotice picture={<Text text="🎬" size="29" />} text="请选择视频" />
        )}
      </VideoStage>
      <ToolPanel isReady>
        <View style={styles.panel}>
          <View style={[controlStyles.row, styles.order]}>
            <Text text="📽️ 拼接顺序：片头 → 正片 → 片尾" size="13" weight="500" />
            {tool.totalDuration > 0 && (
              <Text
                text={`总时长：${formatMinutes(tool.totalDuration)}`}
                size="12"
                style={styles.tinted}
              />
            )}
          </View>
          <View style={[$styles.row, styles.cards]}>
            {SLOTS.map((slot) => (
              <SlotCard key={slot} tool={tool} slot={slot} />
            ))}
          </View>
          <Text
            text={'💡 点击卡片可预览视频，点击"+"添加视频，点击"✕"删除视频'}
            size="11"
            style={[controlStyles.dim, styles.centered]}
          />
        </View>
      </ToolPanel>
    </ToolFrame>
  ),
);

/**
 * An observer of its own, so that it follows the tool's clips, selection and loading marks
 * directly. The spinner comes first and also covers a slot whose old clip is being replaced. The
 * delete handler is undefined for an empty slot, so there is nothing to remove there.
 */
const SlotCard = observer(({ tool, slot }: { tool: IntroOutroTool; slot: Slot }) => {
  // A quarter of the window leaves room for three cards and the gaps between them. The height
  // follows at 9:16, so a window 360 wide gives tiles of 90 by 160.
  const width = Math.round(useWindowDimensions().width / 4);
  const clip = tool.clips[slot];
  const title = SLOT_TITLES[slot];
  return (
    <View style={styles.card}>
      <ClipTile
        size={{ width, height: Math.round((width * 16) / 9) }}
        label={title}
        thumbnailUri={clip?.thumbnailUri}
        selected={slot === tool.selectedSlot}
        onPress={() => tool.press(slot)}
        onDelete={clip && (() => tool.remove(slot))}
      >
        {tool.loadingSlots.includes(slot) ? (
          <ActivityIndicator color={colors.tint} />
        ) : (
          !clip?.thumbnailUri && (
            <Text text={clip ? PLACEHOLDERS[slot] : '+'} size="29" style={styles.tinted} />
          )
        )}
        {clip && <ClipBadge corner="bottomRight" text={formatMinutes(clip.duration)} />}
      </ClipTile>
      <Text text={title} size="13" numberOfLines={1} style={controlStyles.label} />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { gap: spacing.$12, padding: spacing.$16 },
  order: { justifyContent: 'space-between' },
  cards: { justifyContent: 'space-around' },
  card: { alignItems: 'center', gap: spacing.$6 },
  tinted: { color: colors.tint },
  centered: { textAlign: 'center' },
});
