import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { colors } from '@/theme';

const LINE_HEIGHT = 32;
const COLLAPSED_LINES = 3;

/** Text that is limited to a few lines until the user expands it. */
export function Paragraph({ text, unbounded = false }: { text: string; unbounded?: boolean }) {
  const [isLong, setLong] = useState<boolean>();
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
  return (
    <View>
      {isLong === undefined && (
        <Text
          aria-hidden
          style={[styles.text, styles.gauge]}
          onLayout={({ nativeEvent: { layout } }) =>
            layout.height && setLong(Math.round(layout.height / LINE_HEIGHT) > COLLAPSED_LINES)
          }
        >
          {text}
        </Text>
      )}
      <Text numberOfLines={COLLAPSED_LINES} style={styles.text}>
        {text}
      </Text>
      {isLong && <Text style={[styles.text, styles.more]}>... {link}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  text: { fontSize: 16, lineHeight: LINE_HEIGHT, color: colors.text },
  gauge: { position: 'absolute', left: 0, right: 0, opacity: 0 },
  more: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    paddingLeft: 8,
    backgroundColor: colors.white,
  },
  link: { color: colors.link },
});
