/*
 * Draws the tab that records the sound of another app: the list of apps, one button and the
 * permission dialog. The state lives in FloatContentController. Its recordStatus selects the look
 * of the button, and a press goes back to its handler, which decides what the press means.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps, RhythmicBars, RunningDots, SiriWave } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { Panel } from '../components/panel';
import { FloatContentController } from './FloatContentController';
import { FloatRecordPermissionModal } from './FloatRecordPermissionModal';
import { PlatformList } from './PlatformList';

/**
 * The Record type demands a look for each status. Only 'uploading' disables the button; during a
 * recording it can be pressed, and the handler answers with a hint on how to stop.
 */
const looks: Record<FloatContentController['recordStatus'], ButtonProps> = {
  idle: { text: '开启录制', iconProps: { icon: 'recording_1', size: 18 } },
  recording: {
    text: '请点悬浮窗结束录音',
    LeftActionComponent: <RhythmicBars />,
    RightActionComponent: <RunningDots weight="600" style={{ width: 18, color: colors.white }} />,
  },
  uploading: { text: '上传中...', disabled: true },
};

export const FloatContent = observer(() => {
  // Read inside observer, so a new status draws the button again. The handler keeps its `this`
  // because the controller binds its methods.
  const { recordStatus, didStartFloatScreenButtonClicked } = FloatContentController.shared();
  return (
    <>
      <Panel>
        <PlatformList />
        <Button
          {...looks[recordStatus]}
          type="primary-linear-gradient"
          textProps={{ weight: '600', numberOfLines: 1 }}
          gap={8}
          radius={radius.$16}
          style={styles.button}
          onPress={didStartFloatScreenButtonClicked}
        />
        {recordStatus === 'recording' && <SiriWave variant="inline" />}
      </Panel>
      <FloatRecordPermissionModal />
    </>
  );
});

const styles = StyleSheet.create({
  button: { height: 63, marginTop: spacing.$6 },
});
