/*
 * Builds the three cards that guide the user through the task: watch the ad and capture it, upload
 * a picture of the trial, then go on to the check page. `Step` does the layout, while each
 * numbered step reads the shared controller itself and is an observer, so it updates on its own.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { look } from '../components/look';
import { ExperienceTaskController } from './ExperienceTaskController';
import { PictureExampleCard, PictureUploadCard } from './pictureCards';

interface StepProps {
  title: string;
  button?: { text: string; disabled?: boolean; onPress(): void };
  /**
   * Each line is also its React key, so the lines of one step must differ.
   */
  lines: string[];
  /** Pictures, side by side. */
  children?: ReactNode;
}

/**
 * `type` follows the spread `button`, so the look is always derived from `disabled`. Without
 * `button` or `children`, their areas are left out.
 */
const Step = ({ title, button, lines, children }: StepProps) => (
  <View style={[look.card, styles.card]}>
    <View style={look.spread}>
      <Text text={title} weight="600" style={look.text} />
      {button && (
        <Button
          {...button}
          type={button.disabled ? 'info' : 'primary'}
          textProps={{ size: '13', weight: '600' }}
          radius={radius.$16}
          style={styles.button}
        />
      )}
    </View>
    {lines.map((line) => (
      <Text key={line} text={line} size="13" style={styles.line} />
    ))}
    {children && <View style={styles.pictures}>{children}</View>}
  </View>
);

/**
 * The start button stays enabled while an ad is pending; the controller ignores the extra taps.
 * The example picture is undefined until the task has loaded, which the card allows for.
 */
export const Step1 = observer(() => {
  const { task, adScreenshot, didStartButtonClicked } = ExperienceTaskController.shared();
  return (
    <Step
      title="第一步：截取广告截图"
      button={{ text: '开始做任务', onPress: didStartButtonClicked }}
      lines={['1、点击「做任务」，播放广告', '2、广告播放完毕后，在广告界面截取「广告截图」']}
    >
      <PictureExampleCard tip="广告截图示例" uri={task?.extra_data?.experience_example_1} />
      <PictureUploadCard tip="上传广告截图" screenshot={adScreenshot} />
    </Step>
  );
});

/**
 * Has no button, because the ad to tap is the one started in the first step.
 */
export const Step2 = observer(() => {
  const { task, trialScreenshot } = ExperienceTaskController.shared();
  return (
    <Step
      title="第二步：上传体验截图"
      lines={['1、点击广告，下载广告里的APP', '2、打开APP，注册登录体验1分钟，截图上传']}
    >
      <PictureExampleCard tip="体验截图示例" uri={task?.extra_data?.experience_example_2} />
      <PictureUploadCard tip="上传体验截图" screenshot={trialScreenshot} />
    </Step>
  );
});

/**
 * Opens the check page and sends nothing yet. If the user replaces one of two finished pictures,
 * the button is disabled until that upload ends.
 */
export const Step3 = observer(() => {
  const { canSubmit, didCheckClicked } = ExperienceTaskController.shared();
  return (
    <Step
      title="第三步：确认提交"
      button={{ text: '确认提交', disabled: !canSubmit, onPress: didCheckClicked }}
      lines={['确认无误后点击提交即可']}
    />
  );
});

const styles = StyleSheet.create({
  card: { gap: spacing.$6 },
  button: { height: 32, paddingHorizontal: spacing.$14 },
  line: { color: colors.textHint },
  pictures: { flexDirection: 'row', gap: spacing.$10, marginTop: spacing.$6 },
});
