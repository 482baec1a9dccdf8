/*
 * Draws the selected quality as a small pill that can be pressed only if a handler is given. The
 * content is built once and put into either wrapper, so both forms look alike.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Icon, PressableButton, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { type FpsButtonProps, fpsSummary } from './SourceContentVideoFpsSettingButton';

/** Compact button with the selected quality, for list rows. */
export const SourceParseVideoFpsPill = observer(
  ({ style, selectedFps, mergeableAudioUri, onPress }: FpsButtonProps) => {
    const content = (
      <>
        <Icon icon="hd_1" size={12} />
        <Text
          text={selectedFps && fpsSummary(selectedFps, mergeableAudioUri)}
          size="11"
          numberOfLines={1}
          style={styles.text}
        />
        <Icon icon="arrow_blue" size={10} />
      </>
    );
    // Without a handler there is no button, so the pill does not present itself as something to
    // press.
    if (!onPress) return <View style={[styles.pill, style]}>{content}</View>;
    return (
      <PressableButton onPress={onPress} style={[styles.pill, style]}>
        {content}
      </PressableButton>
    );
  },
);

/**
 * The radius is half the height of 22, which makes the ends round. The pill is as wide as its
 * content up to the full row; beyond that the text shrinks, not the icons.
 */
const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    maxWidth: '100%',
    height: 22,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$4,
    paddingHorizontal: spacing.$8,
    borderRadius: 11,
    backgroundColor: colors.palette.neutral150,
  },
  text: { flexShrink: 1, color: colors.textSecondary },
});
