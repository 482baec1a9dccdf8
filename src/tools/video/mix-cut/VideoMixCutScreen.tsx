/*
 * Arranges the mix-cut page around one MixCut: the preview, the two cards, the start button, the
 * picker and the progress dialog. Picked assets go to tool.pick and a start to
 * tool.handleStartMixCut. While running is set, the button is disabled, the preview doesn't play
 * by itself and the dialog is visible.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { Icon, Screen } from '@/components';
import { ExportProgressModal, VideoToolHeader } from '@/media/frame';
import { MediaPicker } from '@/media/picker';
import { goBack } from '@/services/navigation';
import { colors } from '@/theme';
import { BarButton, BottomBar } from '@/tools/common/controls/BottomBar';
import { type ToolRouteParams, toolScreen } from '@/tools/common/visit/toolScreen';
import { StageAndCards } from '../common/StageAndCards';
import { StageNotice } from '../common/StageNotice';
import { MaterialsCard } from './MaterialsCard';
import { FEWEST_CLIPS, MixCut } from './MixCut';
import { SettingsCard } from './SettingsCard';

/** Joins clips without editing them. */
export const VideoMixCutScreen = toolScreen(
  (params: ToolRouteParams<'VideoMixCut'>) => new MixCut(params),
  ({ tool }) => {
    const { visit, running } = tool;
    // With 0 clips the stage shows a notice, with 1 the start is still disabled, and from 2 it is
    // possible.
    const count = tool.clips.items.length;
    // The hook has to stay first, because && skips what follows a false operand and a hook must
    // not be skipped. The focus matters since this screen can remain mounted beneath the result
    // screen.
    const plays = useIsFocused() && !running && !visit.isPicking;
    const picture = <Icon icon="video_1" size={40} color={colors.palette.neutral500} />;
    return (
      <Screen>
        <VideoToolHeader title="视频混剪" onBack={goBack} exportText="" />
        <StageAndCards
          preview={tool.preview}
          player={{ repeat: true, autoPlay: plays }}
          height={260}
          notice={!count && <StageNotice picture={picture} text="添加素材后将在此预览" />}
        >
          <MaterialsCard tool={tool} />
          <SettingsCard tool={tool} />
        </StageAndCards>
        <BottomBar>
          <BarButton
            text="开始混剪"
            disabled={count < FEWEST_CLIPS || !!running}
            onPress={tool.handleStartMixCut}
          />
        </BottomBar>
        <MediaPicker
          visible={visit.isPicking}
          assetType="Videos"
          selectionMode="multiple"
          onSelect={tool.pick}
          onClose={() => visit.closePicker(false)}
        />
        <Progress tool={tool} />
      </Screen>
    );
  },
);

/**
 * Reads the progress in an observer of its own, so that its frequent changes redraw the dialog and
 * not the whole screen. Cancelling clears running, which also closes the dialog.
 */
const Progress = observer(({ tool: { running, cancel } }: { tool: MixCut }) => (
  <ExportProgressModal
    visible={!!running}
    progress={running?.progress}
    title="视频混剪中"
    description="正在处理视频，请稍候..."
    allowCancel
    cancelButtonText="取消混剪"
    onCancel={cancel}
  />
));
