/*
 * Draws the bar under the in-app browser: counts of the images, videos and audios found so far, a
 * button that opens the results, and two help links. The counts come from the shared
 * SniffController, which the observer tracks, so the bar needs no props. Opening the results
 * passes no data along, since the result screen reads the same controller.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Text, useSafeSheetBottom } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { colors, radius, spacing } from '@/theme';
import { openFeedback } from '../store/actions';
import { SniffController } from '../store/SniffController';

/**
 * The event is reported before navigating and names this bar as the entry point. No params go with
 * the route.
 */
function openResults(): void {
  UmengHelper.onEvent(UmengEventId.EventClickSniffSource, { entry_from: 'sniff_browser' });
  navigate('SniffResult');
}

/**
 * The fixed props follow the spread, so a caller cannot override the look. hitSlop widens the
 * touch area around the small text by 6 on each side.
 */
const Link = (props: { text: string; onPress(): void }) => (
  <Button {...props} type="text" textProps={{ size: '12' }} hitSlop={6} />
);

export const FoundBar = observer(() => {
  // Read during render so that mobx subscribes the bar to these lists.
  const { imageList, videoList, audioList } = SniffController.shared().results;
  return (
    <View style={[styles.bar, { paddingBottom: useSafeSheetBottom() }]}>
      <View style={styles.main}>
        <Button
          type="primary-linear-gradient"
          text="点击获取素材"
          textProps={{ weight: '700' }}
          radius={radius.$12}
          style={styles.button}
          onPress={openResults}
        />
        <Text text="视频、音频可能需要在播放时，才可提取到素材！" size="10" style={styles.badge} />
      </View>
      <Text
        text={`已嗅探到：${imageList.length} 个图片、${videoList.length} 个视频、${audioList.length} 个音频`}
        size="13"
        weight="500"
      />
      <View style={styles.links}>
        <Text text="嗅探结果不满意？" size="12" style={styles.dim} />
        <Link text="联系客服" onPress={toKeFu} />
        <Text text="|" size="12" style={styles.dim} />
        <Link text="反馈问题" onPress={() => openFeedback('嗅探结果不满意，请协助排查。')} />
      </View>
    </View>
  );
});

/**
 * `main` is as tall as its button, 46, because the badge is absolute and takes no space. With
 * `bottom: 39` the badge covers the top 7 points of the button, and `pointerEvents: 'none'` lets
 * taps there reach it.
 */
const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    gap: spacing.$8,
    paddingTop: spacing.$20,
    paddingHorizontal: spacing.$16,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
  main: { alignSelf: 'stretch' },
  button: { height: 46 },
  badge: {
    position: 'absolute',
    // Grows upwards, away from the button's text.
    bottom: 39,
    right: 0,
    paddingVertical: spacing.$2,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$10,
    color: colors.white,
    backgroundColor: colors.error,
    pointerEvents: 'none',
  },
  links: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  dim: { color: colors.textHint },
});
