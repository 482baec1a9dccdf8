import { useState } from 'react';
import { StyleSheet, Text, type TextLayoutLine, View } from 'react-native';
import { colors } from '@/theme';

const COLLAPSED_LINES = 3;

/** Returns where the last visible line starts, or 0 if all lines are visible. */
const lastLineOf = (lines: TextLayoutLine[]): number =>
  lines.length > COLLAPSED_LINES
    ? lines.slice(0, COLLAPSED_LINES - 1).reduce((length, line) => length + line.text.length, 0)
    : 0;

/** Text that is limited to a few lines until the user expands it. */
export function Paragraph({ text, unbounded = false }: { text: string; unbounded?: boolean }) {
  const [lastLine, setLastLine] = useState<number>();
  const [isExpanded, setExpanded] = useState(false);
  if (unbounded) return <Text style={styles.text}>{text}</Text>;

  const link = (
    <Text accessibilityRole="button" style={styles.link} onPress={() => setExpanded(!isExpanded)}>
      {isExpanded ? '收起' : '展开'}
    </Text>
  );
  if (isExpanded) {
    return (
      <Text style={styles.text}>
        {text} {link}
      </Text>
    );
  }
  if (lastLine) {
    return (
      <View>
        {/* The zero-width space gives a blank line its height. */}
        <Text style={styles.text}>{text.slice(0, lastLine).replace(/\n$/, '\u200B')}</Text>
        <View style={styles.last}>
          {/* Wraps before the link, which would otherwise cover a half of a character. */}
          <View style={styles.beforeLink}>
            <Text style={[styles.text, styles.layer]}>{text.slice(lastLine)}</Text>
          </View>
          <Text style={styles.text}>... {link}</Text>
        </View>
      </View>
    );
  }
  return (
    <View>
      {lastLine === undefined && (
        <Text
          aria-hidden
          style={[styles.text, styles.layer, styles.gauge]}
          onTextLayout={({ nativeEvent: { lines } }) =>
            lines[0]?.height && setLastLine(lastLineOf(lines))
          }
        >
          {text}
        </Text>
      )}
      <Text numberOfLines={COLLAPSED_LINES} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: 32, color: colors.text },
  layer: { position: 'absolute', left: 0, right: 0 },
  gauge: { opacity: 0 },
  last: { flexDirection: 'row' },
  beforeLink: { flex: 1, overflow: 'hidden' },
  link: { color: colors.link },
});
