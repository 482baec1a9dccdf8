import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { formatDuration } from '@/services/formatters';
import { spacing } from '@/theme';
import { AddTile } from '@/tools/common/clips/AddTile';
import { ClipBadge, ClipTile } from '@/tools/common/clips/ClipTile';
import { controlStyles } from '@/tools/common/controls/look';
import { UnderlineTabs } from '@/tools/common/controls/UnderlineTabs';
import type { PipTool } from './PipTool';

const TABS = [
  { id: 'main', title: '主视频', hint: '选择主视频作为背景' },
  { id: 'pip', title: '画中画视频', hint: '选择画中画视频（悬浮小窗口）' },
] as const;

const TILE = { width: 80, height: 80 };

/** Adds, replaces or removes the video of the selected tab. */
export const MaterialSelector = observer(({ tool }: { tool: PipTool }) => {
  const { selectedTab } = tool;
  const video = tool.videos[selectedTab];
  const { title, hint } = TABS.find(({ id }) => id === selectedTab)!;
  return (
    <>
      <UnderlineTabs tabs={TABS} selected={selectedTab} onSelect={tool.selectTab} />
      <View style={[controlStyles.row, styles.tiles]}>
        {video && (
          <ClipTile
            selected
            size={TILE}
            label={title}
            thumbnailUri={video.thumbnail}
            onDelete={tool.remove}
          >
            {!video.thumbnail && <Icon icon="video_4" size={32} />}
            <ClipBadge corner="bottomRight" text={formatDuration(video.duration)} />
          </ClipTile>
        )}
        <AddTile
          size={TILE}
          text={video ? '替换' : '添加'}
          onPress={() => tool.pickFor(selectedTab)}
        />
      </View>
      <Text text={hint} size="12" style={[controlStyles.dim, styles.hint]} />
    </>
  );
});

const styles = StyleSheet.create({
  tiles: { gap: spacing.$12, paddingHorizontal: spacing.$16, paddingVertical: spacing.$8 },
  hint: { paddingHorizontal: spacing.$16 },
});
