/*
 * Turns the state of a MixCutResult into one page: a notice, a retry, a wait, or the player with
 * its buttons. Content tests the states in order and the first match wins, so the player is
 * reached only with an address to play. The header is outside Content and therefore stays in each
 * of these states.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { DialogCard, Icon, LoadFailed, Screen, Text } from '@/components';
import { openAlbum, toUri } from '@/media';
import { VideoToolHeader } from '@/media/frame';
import { Lottie, VideoView } from '@/platform/views';
import { goBack } from '@/services/navigation';
import { ToolTaskStatus } from '@/tasks';
import { $styles, colors, spacing } from '@/theme';
import { JSON_PARSING_LOADING } from '@/theme/animations';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { controlStyles } from '@/tools/common/controls/look';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { HomeButton } from '../common/HomeButton';
import { PageNotice } from '../common/PageNotice';
import { MixCutResult } from './MixCutResult';

/** Plays and saves the result of a mix-cut. */
export const VideoMixCutResultScreen = toolScreen(
  (params: ToolRouteParams<'VideoMixCutResult'>) => new MixCutResult(params),
  ({ tool }) => (
    <Screen>
      <VideoToolHeader title="视频混剪结果" onBack={goBack} rightAccessory={<HomeButton />} />
      <Content result={tool} />
    </Screen>
  ),
);

/**
 * The error colour marks a failed task and the hint colour a missing result, so the two notices
 * differ at a glance.
 */
const cross = (color: string) => <Icon icon="close_1" size={40} color={color} />;

/**
 * Observes the result itself, so changes of the task or of isSaving redraw the page without
 * depending on the screen around it.
 */
const Content = observer(({ result }: { result: MixCutResult }) => {
  const { status, address, isSaving } = result;
  // Has to come before the returns below, because React needs the same hooks on each render. A
  // window height of 900 limits the stage to 600.
  const maxHeight = (useWindowDimensions().height * 2) / 3;
  // Tested first, because a task that is still loading may have no address yet and would otherwise
  // be shown as having no result.
  if (result.isLoading) return <PageNotice isBusy />;
  // A retry simply calls open() again, which watches the same task id.
  if (result.hasFailedToLoad) return <LoadFailed onRetry={result.open} />;
  if (status === ToolTaskStatus.PROCESSING) return <Waiting />;
  if (status === ToolTaskStatus.FAILED) {
    return (
      <PageNotice picture={cross(colors.error)} text="视频混剪失败" hint="请稍后重试或联系客服" />
    );
  }
  // Reached when there is neither a local path nor a URL from the task, for example if a finished
  // task brought none.
  if (!address) return <PageNotice picture={cross(colors.textHint)} text="暂无结果" />;
  return (
    <>
      <View style={styles.room}>
        <View style={[controlStyles.stage, { maxHeight }]}>
          <VideoView
            source={{ uri: toUri(address) }}
            controls
            resizeMode="contain"
            style={$styles.flex1}
          />
        </View>
      </View>
      <BottomBar>
        <BarButton outlined text="打开相册" onPress={openAlbum} />
        <BarButton
          text={isSaving ? '保存中...' : '保存到相册'}
          disabled={isSaving}
          onPress={result.handleSaveResult}
        />
      </BottomBar>
    </>
  );
});

/** Not a modal: the wait has no time limit, so the header and the back key must remain usable. */
const Waiting = () => (
  <View style={styles.backdrop}>
    <DialogCard>
      <Lottie source={JSON_PARSING_LOADING} style={styles.animation} />
      <Text text="视频混剪处理中..." size="20" weight="500" />
      <Text text="正在为您处理视频混剪，请稍候..." size="13" style={controlStyles.dim} />
    </DialogCard>
  </View>
);

/**
 * The stage is centred in the room above the bottom bar, and the animation shrinks if the card is
 * narrower than 277.
 */
const styles = StyleSheet.create({
  room: { flex: 1, justifyContent: 'center' },
  backdrop: {
    flex: 1,
    justifyContent: 'center',
    padding: spacing.$24,
    backgroundColor: colors.scrim,
  },
  animation: { width: 277, maxWidth: '100%', height: 114 },
});
