/*
 * Offers a row for the fade-in and one for the fade-out, both with the same maximum, and sums up
 * the choice below them. It keeps no state: each row reports a complete `Fades` object to the
 * owner, with its own length replaced and the other carried over from the props.
 */
import { StyleSheet } from 'react-native';
import { Divider, Text } from '@/components';
import { colors } from '@/theme';
import { ToolCard } from '@/tools/common/controls/ToolCard';
import type { Fades } from '../common/encoding';
import { FadeRow } from '../common/FadeRow';

interface FadeSelectorProps {
  fades: Fades;
  /** In milliseconds. */
  maxFade: number;
  onChange(fades: Fades): void;
}

const FADE_OUT_COLOR = '#FF6B6B';

export function FadeSelector({ fades: { fadeIn, fadeOut }, maxFade, onChange }: FadeSelectorProps) {
  // A length of zero stays 0 here instead of becoming a text, and `filter(Boolean)` then drops it.
  // Lengths of 1500 and 0 give 前1.5秒淡入; two zeros give an empty summary, which hides the divider
  // and the preview line.
  const effects = [fadeIn && `前${fadeIn / 1000}秒淡入`, fadeOut && `后${fadeOut / 1000}秒淡出`];
  const summary = effects.filter(Boolean).join('，');
  return (
    <ToolCard title="渐变音量">
      <Text
        text={'淡入：音量从0逐渐增大到设定值\n淡出：音量从设定值逐渐减小到0'}
        size="12"
        style={styles.explanation}
      />
      <FadeRow
        label="淡入"
        value={fadeIn}
        max={maxFade}
        onChange={(length) => onChange({ fadeIn: length, fadeOut })}
      />
      <FadeRow
        label="淡出"
        value={fadeOut}
        max={maxFade}
        color={FADE_OUT_COLOR}
        onChange={(length) => onChange({ fadeIn, fadeOut: length })}
      />
      {!!summary && (
        <>
          <Divider margin={0} />
          <Text text={`效果预览：${summary}`} size="13" style={styles.summary} />
        </>
      )}
    </ToolCard>
  );
}

const styles = StyleSheet.create({
  explanation: { lineHeight: 18, color: colors.textHint },
  summary: { color: colors.textSecondary },
});
