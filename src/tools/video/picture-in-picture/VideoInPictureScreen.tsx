import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, Text } from '@/components';
import { videoPlayerEvent } from '@/media/player';
import { colors, spacing } from '@/theme';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { toolScreen } from '@/tools/common/visit/toolScreen';
import { videoToolPreviewStyles as stage } from '../common/previewStyles';
import { VideoStage } from '../common/VideoStage';
import { MaterialSelector } from './MaterialSelector';
import { PipTool } from './PipTool';
import { PipToolbar } from './PipToolbar';
import { PipWindow } from './PipWindow';

/** Plays a video in a small window over another one. */
export const VideoInPictureScreen = toolScreen(
  () => new PipTool(),
  ({ tool }) => {
    const { main, pip } = tool.videos;
    function startExport() {
      videoPlayerEvent.pause();
      tool.export();
    }
    return (
      <ToolFrame
        tool={tool}
        title="画中画"
        exportTitle="视频导出中"
        exportDisabled={!tool.canExport}
        onExport={startExport}
        picker={{ assetType: 'Videos' }}
      >
        {main ? (
          <VideoStage
            preview={tool.preview}
            player={{ repeat: true }}
            pictureOverlay={<PipWindow tool={tool} />}
          />
        ) : (
          <View style={stage.previewCard}>
            <Pressable
              accessibilityRole="button"
              onPress={() => tool.pickFor('main')}
              style={stage.previewVideoStage}
            >
              <Icon icon="video_4" size={48} />
              <Text text="请先添加主视频" size="14" style={styles.empty} />
            </Pressable>
          </View>
        )}
        <ToolPanel height={236} isReady>
          <MaterialSelector tool={tool} />
          {tool.selectedTab === 'pip' && pip && <PipToolbar tool={tool} />}
        </ToolPanel>
      </ToolFrame>
    );
  },
);

const styles = StyleSheet.create({ empty: { marginTop: spacing.$8, color: colors.white } });
