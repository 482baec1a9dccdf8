/*
 * Shows the main switch for the floating ball under a banner, with its state, a short introduction
 * and a warning if the overlay permission is missing. The state comes from the controller, and
 * presses go back to it. The banner's address and size come from the configured tab, if it has
 * them. The only state kept here is the size of the loaded picture, which corrects the banner's
 * height.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  Button,
  computeFullWidthImageHeight,
  Switch,
  stripImageUriHashFragment,
  Text,
} from '@/components';
import { SourceParseController } from '@/screens/source-parse';
import { UserStore } from '@/services/user';
import { $styles, colors, radius, spacing } from '@/theme';
import {
  IMG_SOURCE_PARSE_LINE_NODE_BANNER,
  IMG_SOURCE_PARSE_QUICK_FLOAT_BALL,
} from '@/theme/pictures';
import type { QuickFloatController } from '../store/QuickFloatController';
import { describeWorkPeriod } from '../store/settings';
import { card } from './cardStyles';

/**
 * Also used behind the login hint, so it has to read on after a colon.
 */
const INTRO = '开启后桌面会出现悬浮球\n步骤：复制链接->点击悬浮球->自动保存到相册';

type Props = { controller: QuickFloatController };

/** The server's picture, with the app's own as a fallback. */
const QuickFloatConfigImage = observer(() => {
  const extra = SourceParseController.shared().findTab('source_parse_quick_float')?.extra;
  // An address of blanks becomes empty and so selects the app's own picture, as a missing one
  // does.
  const imageUrl = extra?.banner_image_url?.trim();
  // Takes off the page's padding on both sides: with a padding of 16, a window of 360 leaves 328.
  const width = useWindowDimensions().width - 2 * spacing.page;
  // The address is kept with the size, so that the size of an earlier picture is not used for a
  // new one.
  const [loaded, setLoaded] = useState<{ imageUrl?: string; width: number; height: number }>();
  // Known before the picture has loaded, which avoids a jump in height if the announced size is
  // right. The server may leave its values out.
  const announced = imageUrl
    ? { width: extra?.banner_width, height: extra?.banner_height }
    : Image.resolveAssetSource(IMG_SOURCE_PARSE_LINE_NODE_BANNER);
  // The measured size wins once it has a width and belongs to the present picture. For the app's
  // own picture both addresses are undefined, so its measured size matches too.
  const size = loaded?.width && loaded.imageUrl === imageUrl ? loaded : announced;
  const height = computeFullWidthImageHeight({
    containerWidth: width,
    imageUrl,
    widthOverride: size.width,
    heightOverride: size.height,
    fallbackHeight: 76,
  });
  // The fragment is removed for loading only; `loaded` keeps the full address, since that is what
  // the comparison above uses.
  return (
    <Image
      source={
        imageUrl ? { uri: stripImageUriHashFragment(imageUrl) } : IMG_SOURCE_PARSE_LINE_NODE_BANNER
      }
      resizeMode="cover"
      style={{ width, height }}
      onLoad={({ nativeEvent }) => setLoaded({ ...nativeEvent.source, imageUrl })}
    />
  );
});

/**
 * The parameter is taken apart inside the observed render, so each value read there is tracked.
 */
const StatusChips = observer(({ controller: { isEnabled, isTempHidden, settings } }: Props) => {
  const { dndEnabled, dndExcludeEnabled } = settings.behavior;
  // Returns nothing rather than an empty row. The break does not count by itself, since it only
  // applies within the work period: with `dndEnabled` off and the ball hidden, just the chip for
  // hiding is shown.
  if (!isEnabled || !(dndEnabled || isTempHidden)) return null;
  return (
    <View accessibilityLabel="悬浮下载附加状态" style={styles.chips}>
      {dndEnabled && (
        <Text text={describeWorkPeriod(settings.behavior)} size="11" style={styles.chip} />
      )}
      {dndEnabled && dndExcludeEnabled && <Text text="午休隐藏" size="11" style={styles.chip} />}
      {isTempHidden && (
        <Text text="临时隐藏" size="11" style={[styles.chip, card.warningBox, card.warning]} />
      )}
    </View>
  );
});

export const MainCard = observer(({ controller }: Props) => {
  // Any reason fades the card and disables the switch. A missing login does neither: it only
  // changes the introduction, and the press still goes to `didSwitchChange`.
  const { isEnabled, unsupportedReason } = controller;
  // The switch and the text beside it both show `isEnabled`, so they agree even if the controller
  // does not carry out a press.
  return (
    <View style={[styles.card, !!unsupportedReason && styles.faded]}>
      <QuickFloatConfigImage />
      <View style={card.padded}>
        <View style={card.row}>
          <Image
            source={IMG_SOURCE_PARSE_QUICK_FLOAT_BALL}
            accessibilityLabel="悬浮下载"
            style={styles.ball}
          />
          <View style={$styles.flex1}>
            <Text text="悬浮下载" weight="600" />
            <Text
              text={isEnabled ? '已开启' : '已关闭'}
              size="12"
              style={isEnabled ? card.tint : card.dim}
            />
          </View>
          <Switch
            size="large"
            value={isEnabled}
            disabled={!!unsupportedReason}
            accessibilityLabel="悬浮下载"
            onValueChange={controller.didSwitchChange}
          />
        </View>
        <StatusChips controller={controller} />
        <Text
          text={UserStore.shared().isLogin ? INTRO : `登录后可开启悬浮下载：${INTRO}`}
          size="12"
          style={[card.box, card.body]}
        />
        {controller.lacksPermission && (
          <View style={[card.row, card.box, card.warningBox]}>
            <Text
              text="⚠ 未获得悬浮窗权限，无法显示悬浮球"
              size="12"
              style={[$styles.flex1, card.warning]}
            />
            <Button
              type="danger"
              text="去开启权限"
              textProps={{ size: '12', weight: '500' }}
              style={styles.grant}
              onPress={() => controller.openQuickFloatOverlayPermissionModal('need')}
            />
          </View>
        )}
      </View>
    </View>
  );
});

/**
 * `overflow` is needed for the card's round corners to cut off the banner, which fills the full
 * width.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: radius.$12, backgroundColor: colors.white },
  faded: { opacity: 0.5 },
  ball: { width: 42, height: 42 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.$6 },
  chip: {
    paddingVertical: spacing.$4,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$6,
    color: colors.tint,
    backgroundColor: colors.tintFill,
  },
  grant: { height: 28, paddingHorizontal: spacing.$10, borderRadius: radius.$14 },
});
