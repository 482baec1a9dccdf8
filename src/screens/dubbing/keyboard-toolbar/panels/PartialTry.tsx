/*
 * Plays just the selected words, so that a passage can be heard without the whole script. The
 * selection is read once when the panel opens, and the play button exists only if there was one.
 * The button follows the state that useTrial reports and leaves the text in the editor untouched.
 */
import { observer } from 'mobx-react-lite';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Text } from '@/components';
import { colors } from '@/theme';
import { MainButton } from '../../components/ActionRow';
import { useTrial } from '../../workspace/TrialButton';
import { Panel, panelStyles } from './Panel';
import { KeyboardToolbarContentSelectionExample, useSelection } from './selection';

const PlayButton = observer(({ text }: { text: string }) => {
  // The same onTry serves both the start and the stop button.
  const { trialing, status, onTry } = useTrial(() => ({ text }));
  // Checked before the loading state, so that the stop button appears during playback even if
  // `trialing` is still true.
  if (status === 'playing') return <MainButton type="secondary" text="停止播放" onPress={onTry} />;
  if (trialing || status === 'loading') {
    const spinner = <ActivityIndicator size={16} color={colors.tint} />;
    return <MainButton type="secondary" text="生成中..." disabled LeftActionComponent={spinner} />;
  }
  const icon = { icon: 'voice_6', size: 18, color: colors.white } as const;
  return <MainButton text="开始试听" rightIconProps={icon} onPress={onTry} />;
});

export function KeyboardToolbarContentPartialTry() {
  // No validator is passed, so a text of any length or kind will do, as long as it isn't empty.
  const { text } = useSelection('长按选择\n要试听的文案');
  return (
    <Panel
      title="局部试听"
      hint="长按选择想要试听的文字，点击开始试听"
      footer={!!text && <PlayButton text={text} />}
    >
      {text ? (
        <View style={[panelStyles.box, styles.box]}>
          <Text
            text={text}
            size="14"
            numberOfLines={2}
            style={[panelStyles.boxText, styles.text]}
          />
        </View>
      ) : (
        <KeyboardToolbarContentSelectionExample text="长按选择对应文本以使用局部试听" />
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({
  box: { height: 72 },
  text: { textAlign: 'center', lineHeight: 22 },
});
