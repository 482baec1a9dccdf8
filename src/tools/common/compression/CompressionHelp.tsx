/*
 * Builds a help sheet from texts supplied by a tool and the shared `COMPRESSION_LEVELS`. The tool
 * explains what compression does and how, while names, colours and uses of the levels come from
 * the shared list, so these stay the same in different tools. The remaining props go straight to
 * `HelpSheet`.
 */
import { StyleSheet, View } from 'react-native';
import { HelpBox, HelpSheet, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { HelpSection } from '../sheets/HelpSection';
import { COMPRESSION_LEVELS } from './levels';

/**
 * `effects` is matched to `COMPRESSION_LEVELS` by index, so it needs one entry per level in the
 * same order: `effects[0]` appears in brackets after "极小". A missing entry would print
 * "undefined". `how.lines` must not repeat a line, because each line is also its React key.
 */
interface CompressionHelpProps {
  visible: boolean;
  onClose(): void;
  title: string;
  what: { title: string; text: string };
  /** `lines` are shown in a box. */
  how: { title: string; text: string; lines: string[] };
  /** The effect of each compression level, in a few words. */
  effects: string[];
  /** When compression saves little. */
  caveat: string;
}

/**
 * Shown after the tool's `caveat`. The bullet is part of each string, and `caveat` is passed on as
 * it is.
 */
const tips = [
  '• 建议根据用途选择合适档位，分享选较小，保存选较大',
  '• 预估大小仅供参考，实际大小可能有少许偏差',
];

/** Help sheet that explains compression and its levels. */
export const CompressionHelp = ({ what, how, effects, caveat, ...sheet }: CompressionHelpProps) => (
  <HelpSheet {...sheet}>
    <HelpSection sign="📦" {...what} />
    <HelpSection sign="📊" title={how.title} text={how.text}>
      <View style={styles.box}>
        {how.lines.map((line) => (
          <Text key={line} text={line} size="13" weight="500" />
        ))}
      </View>
    </HelpSection>
    <HelpSection sign={'🎚\uFE0F'} title="档位说明">
      {COMPRESSION_LEVELS.map(({ color, label, use }, index) => (
        <View key={label} style={styles.row}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={$styles.flex1}>
            <Text text={`${label} (${effects[index]})`} size="13" weight="500" />
            <Text text={use} size="12" style={styles.text} />
          </View>
        </View>
      ))}
    </HelpSection>
    <HelpBox
      title="💡 温馨提示"
      titleStyle={styles.tipsTitle}
      backgroundColor="#FFF7EC"
      lines={[caveat, ...tips]}
    />
  </HelpSheet>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  text: { lineHeight: 20, color: colors.textSecondary },
  box: {
    alignItems: 'center',
    gap: spacing.$4,
    padding: spacing.$10,
    borderWidth: 1,
    borderRadius: radius.$8,
    borderColor: colors.border,
    backgroundColor: colors.fill,
  },
  dot: { width: 8, height: 8, borderRadius: 4 },
  tipsTitle: { color: '#D98200' },
});
