/*
 * Renders one button whose label and action follow the state of the shared take: a finished
 * recording, a running one, or neither. As an observer it redraws when the take changes state, and
 * it keeps no state of its own. The taps go to the content controller or straight to the take.
 */
import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { RhythmicBars, RunningDots, SiriWave, Text } from '@/components';
import { colors } from '@/theme';
import { MainButton } from '../components/ActionRow';
import { DubbingController, TabPage } from '../model/DubbingController';
import { CloneContentController } from './CloneContentController';

/** Starts the recording, then stops it, and finally clones the voice. */
export const OperationButton = observer(() => {
  const store = CloneContentController.shared();
  const { take, cloneQuota: quota } = store;
  const navigation = useNavigation();
  // A function rather than a value, because the answer can change while the microphone permission
  // is being asked for. Focus alone isn't enough: the screen can be focused while another tab is
  // active.
  const isShowing = () =>
    navigation.isFocused() && DubbingController.shared().tabActiveIndex === TabPage.clone;

  if (take.audioUri) return <MainButton text="开始克隆" onPress={store.didCloneButtonClicked} />;
  if (take.isRecording) {
    return (
      <View>
        <MainButton
          text="点我结束 即可开始克隆"
          LeftActionComponent={<RhythmicBars />}
          RightActionComponent={<RunningDots style={styles.dots} />}
          onPress={() => take.stop()}
        />
        <SiriWave />
      </View>
    );
  }
  // With a count of 3, a maximum of 3 and isQuotaFull set, the label reads (角色额度 3/3 已满). A
  // missing count shows as 0, and an undefined maximum hides the label.
  const full = store.isQuotaFull ? ' 已满' : '';
  // This button also stays while the permission is being asked for, since isRecording is still
  // false then. Take.record ignores a second tap in that time.
  return (
    <MainButton
      text="点击开始录音"
      iconProps={{ icon: 'microphone_3', size: 20, color: colors.white }}
      RightActionComponent={
        quota?.voice_max !== undefined && (
          <Text
            text={`(角色额度 ${quota.voice_count ?? 0}/${quota.voice_max}${full})`}
            size="12"
            weight="500"
            style={styles.quota}
          />
        )
      }
      onPress={() => store.onStartRecording(isShowing)}
    />
  );
});

const styles = StyleSheet.create({
  dots: { width: 14, color: colors.white },
  quota: { color: colors.white },
});
