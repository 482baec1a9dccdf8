/*
 * Lets the user choose how watermarks or subtitles are found in a video, mark the areas if needed,
 * and start the removal. `RemoverAreas` holds the mode and the areas, and the mode picks the
 * overlay on the picture. Starting checks the areas, the login and the file in this order, then
 * passes the video and the areas to `useRemoval`. If that gives a result, the result screen opens.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text, WideButton } from '@/components';
import { isWhole } from '@/media';
import { navigate } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { UserStore } from '@/services/user';
import { RemovalDialogs, useRemoval, VideoWatermarkRemoverRecordsHeaderButton } from '@/tasks';
import { colors, spacing } from '@/theme';
import { UnderlineTabs } from '@/tools/common/controls/UnderlineTabs';
import { ToolFrame, ToolPanel } from '@/tools/common/frame/ToolFrame';
import { hasSize } from '@/tools/common/geometry';
import type { ToolRouteParams } from '@/tools/common/visit/toolScreen';
import { AreaEditor } from '../common/areas/AreaEditor';
import { drivenPlayer, PreviewPlayBar } from '../common/PreviewPlayBar';
import { StageNotice } from '../common/StageNotice';
import { VideoStage } from '../common/VideoStage';
import { ToolThumbnailBar } from '../common/VideoThumbnailBar';
import type { VideoTool } from '../common/VideoTool';
import { videoToolScreen } from '../common/videoToolScreen';
import { REMOVER_MODES, RemoverAreas } from './RemoverAreas';
import { SubtitleBand } from './SubtitleBand';

/**
 * Without an input or a description of it there is nothing to check, and the video counts as
 * undamaged.
 */
async function isDamaged({ input, visit }: VideoTool): Promise<boolean> {
  const described = await input?.describe();
  return !!described && !(await visit.run((run) => isWhole(described, run)));
}

/** Removes watermarks and subtitles from a video, on the server. */
export const VideoWatermarkRemoverScreen = videoToolScreen<
  ToolRouteParams<'VideoWatermarkRemover'>
>({ frames: { prefix: 'remover_frames' } }, ({ tool, initialWatermarkMode }) => {
  const { preview } = tool;
  // The size is passed as a function because the preview's fitted size can change after this
  // object is created; each drag then reads the current one.
  const [areas] = useState(() => new RemoverAreas(initialWatermarkMode, () => preview.fittedSize));
  const removal = useRemoval('video');
  const { fittedSize, videoSize, duration } = preview;
  const { isBusy } = removal.wait;

  async function start() {
    // Undefined means automatic detection and may go on. Only the manual mode can give an empty
    // list, when nothing has been drawn.
    const sub_areas = areas.subAreas(videoSize);
    if (sub_areas?.length === 0) return showToast('请先框选要消除的区域');
    preview.pause();
    if (!UserStore.shared().checkLogin()) return;
    // The server would only return a part of a damaged video, but still charge for it.
    if (await isDamaged(tool)) return showToast('源视频已损坏，请更换视频', { type: 'error' });
    // In automatic mode the `sub_areas` key is left out altogether instead of being sent as
    // undefined. Without a result the user stays on this screen, with the areas as they were.
    const result = await removal.start(preview.uri, {
      duration,
      ...(sub_areas && { sub_areas }),
    });
    if (result) navigate('VideoWatermarkRemoverResult', { resultUrl: result.resultUrl });
  }

  // Only the current mode's overlay is mounted. The band and the drawn areas live in `areas`, so
  // they are still there after switching tabs.
  const overlays = {
    smart: null,
    text: <SubtitleBand areas={areas} height={fittedSize.height} />,
    manual: <AreaEditor areas={areas.drawn} size={fittedSize} />,
  };
  return (
    <ToolFrame
      tool={tool}
      title="AI 视频消除"
      rightAccessory={<VideoWatermarkRemoverRecordsHeaderButton listMediaType="video" />}
      picker={{ assetType: 'Videos' }}
    >
      <VideoStage
        preview={preview}
        player={drivenPlayer(preview)}
        pictureOverlay={overlays[areas.mode]}
      >
        {preview.hasFailed && (
          <View style={styles.cover}>
            <StageNotice text="无法加载视频" />
          </View>
        )}
      </VideoStage>
      <ToolPanel isReady>
        <PreviewPlayBar preview={preview} autoPlay={false} />
        <ToolThumbnailBar tool={tool} />
        <UnderlineTabs tabs={REMOVER_MODES} selected={areas.mode} onSelect={areas.setMode} />
        <Text
          text={REMOVER_MODES.find(({ id }) => id === areas.mode)?.hint}
          size="12"
          style={styles.hint}
        />
        <WideButton
          text={isBusy ? '处理中…' : '开始消除'}
          disabled={isBusy || !duration || !hasSize(videoSize)}
          style={styles.start}
          onPress={start}
        />
      </ToolPanel>
      <RemovalDialogs removal={removal} />
    </ToolFrame>
  );
});

const styles = StyleSheet.create({
  // Covers the player's own message, which blames the network.
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.black },
  hint: { marginTop: spacing.$6, color: colors.textHint, textAlign: 'center' },
  start: { marginVertical: spacing.$12, marginHorizontal: spacing.$16 },
});
