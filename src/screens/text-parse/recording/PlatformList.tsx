/*
 * Draws the card in which the user picks the app to record: a grid of platform icons that acts as
 * a radio group, with numbered hints below it. The platforms, the chosen index and its setter come
 * from the shared FloatContentController, so the card holds no state of its own. A tap passes the
 * index to the controller, and the observer then moves the ring and the tick.
 */
import { observer } from 'mobx-react-lite';
import { Image, Text as Line, Pressable, StyleSheet, View } from 'react-native';
import { Card, Grid, Icon, Text } from '@/components';
import { colors, radius, scale, spacing } from '@/theme';
import { IMG_TEXT_PARSE_FLOAT_PLATFORM_TITLE } from '@/theme/pictures';
import { FloatContentController } from './FloatContentController';

/**
 * The second string of a pair brings its own colon, so the renderer joins the two without a
 * separator.
 */
const HINTS = [
  ['麦克风', '：目标 App 需有外放或足够音量；静音、仅耳机可能影响转写。'],
  ['环境', '：尽量安静，并开启麦克风权限；嘈杂会影响识别。'],
  ['结束录制', '：点击悬浮窗结束录音后，会自动返回本 App 并开始上传生成。'],
];

/**
 * The numbers come from the position in HINTS, and the first word is the React key, so it must
 * stay unique.
 */
const FloatPlatformHint = () => (
  <View style={styles.hints}>
    {HINTS.map(([word, rest], index) => (
      <View key={word} style={styles.hint}>
        <Text text={`${index + 1}.`} style={[styles.line, styles.tinted]} />
        <Line style={[styles.line, styles.rest]}>
          <Line style={styles.tinted}>{word}</Line>
          {rest}
        </Line>
      </View>
    ))}
  </View>
);

export const PlatformList = observer(() => {
  // Read inside the observer, so that a change of the list or index redraws the grid. The setter
  // is called without its object and has to work unbound.
  const { platformList, activePlatformIndex, setActivePlatformIndex } =
    FloatContentController.shared();
  return (
    <Card style={styles.card}>
      <Image source={IMG_TEXT_PARSE_FLOAT_PLATFORM_TITLE} style={styles.title} />
      <Grid columns={5} gap={{ x: 0, y: 16 }}>
        {platformList.map(({ icon, url_scheme }, index) => (
          <Pressable
            key={`${url_scheme} ${icon}`}
            accessibilityRole="radio"
            accessibilityLabel={url_scheme ? `平台${index + 1}` : '其他平台'}
            accessibilityState={{ checked: index === activePlatformIndex }}
            style={[styles.ring, index === activePlatformIndex && styles.chosen]}
            onPress={() => setActivePlatformIndex(index)}
          >
            <Image source={{ uri: icon }} style={styles.icon} />
            {index === activePlatformIndex && (
              <Icon icon="check_blue" size={20} containerStyle={styles.tick} />
            )}
          </Pressable>
        ))}
      </Grid>
      <FloatPlatformHint />
    </Card>
  );
});

/**
 * The ring has a transparent border even when not chosen, so choosing an icon changes a colour and
 * doesn't move the layout.
 */
const styles = StyleSheet.create({
  card: { gap: spacing.$16 },
  title: { alignSelf: 'center', width: 323, height: 22 },
  ring: {
    alignSelf: 'center',
    padding: spacing.$2,
    borderWidth: 2,
    borderColor: colors.transparent,
    borderRadius: radius.$16,
  },
  chosen: { borderColor: colors.tint },
  icon: { width: 46 * scale, height: 46 * scale, borderRadius: radius.$12 },
  tick: { position: 'absolute', top: -8, right: -8 },
  hints: {
    gap: spacing.$6,
    paddingTop: spacing.$14,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
  hint: { flexDirection: 'row', gap: spacing.$4 },
  line: { fontSize: 12, lineHeight: 19 },
  rest: { flex: 1, color: colors.textDim },
  tinted: { fontWeight: '500', color: colors.tint },
});
