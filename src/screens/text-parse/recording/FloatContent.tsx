import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button, type ButtonProps, RhythmicBars, SiriWave, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { Panel } from '../components/panel';
import { FloatContentController } from './FloatContentController';
import { FloatRecordPermissionModal } from './FloatRecordPermissionModal';
import { PlatformList } from './PlatformList';

function Dots() {
  const [count, setCount] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setCount((last) => (last + 1) % 4), 500);
    return () => clearInterval(timer);
  }, []);
  return <Text text={'.'.repeat(count)} weight="600" style={styles.dots} />;
}

const looks: Record<FloatContentController['recordStatus'], ButtonProps> = {
  idle: { text: '开启录制', iconProps: { icon: 'recording_1', size: 18 } },
  recording: {
    text: '请点悬浮窗结束录音',
    LeftActionComponent: <RhythmicBars />,
    RightActionComponent: <Dots />,
  },
  uploading: { text: '上传中...', disabled: true },
};

export const FloatContent = observer(() => {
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
  dots: { width: 18, color: colors.white },
});
