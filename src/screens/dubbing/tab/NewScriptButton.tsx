/*
 * Draws the script button and the popover it opens, with entries for a new script, script
 * management and the recent scripts. A press measures the button in the window, and that rectangle
 * serves both as the open state and as the anchor for the position. The popover hands its view to
 * a layer and computes where card and arrow go from the rectangle and its own measured height.
 * Choosing an entry runs its action and then closes the popover.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import {
  ActivityIndicator,
  type LayoutRectangle,
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { Button, Divider, Icon, PressableButton, Text, Triangle, useLayer } from '@/components';
import { clamp } from '@/services/clamp';
import { navigate } from '@/services/navigation';
import { $styles, colors, radius, scale, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { RetryLink } from '../components/RetryLink';
import { DubbingContentController } from '../workspace/DubbingContentController';

const CARD_WIDTH = 234 * scale;
/**
 * The height is used twice: it moves the arrow out below the card, and it is part of the gap left
 * between card and button.
 */
const TIP = { width: 11, height: 6 };
/**
 * Has to stay a six-digit hex colour, because the button background appends 1A to it as alpha,
 * about 10 percent.
 */
const PURPLE = '#8B5CF6';

interface EntryProps {
  icon: IconKey;
  text?: string;
  isSmall?: boolean;
  onPress(): void;
}

const Entry = ({ icon, text, isSmall, onPress }: EntryProps) => (
  <PressableButton style={styles.entry} onPress={onPress}>
    <Icon icon={icon} size={isSmall ? 16 : 20} />
    <Text
      text={text}
      size={isSmall ? '15' : '16'}
      weight="500"
      numberOfLines={1}
      style={$styles.flex1}
    />
  </PressableButton>
);

/** Shown above the button, with an arrow that points at it. */
const Popover = observer(({ button, onClose }: { button: LayoutRectangle; onClose(): void }) => {
  const store = DubbingContentController.shared();
  const { cloud, refreshScriptList, latestOf } = store.scripts;
  // The spinner and the retry link appear only while the list is empty. If a refresh runs or fails
  // with scripts already loaded, these stay on display.
  const { scriptList, scriptListLoading, hasScriptListFailed } = cloud;
  // Unknown until the first layout. Until then the card is rendered with opacity 0, which avoids a
  // visible jump once its position can be computed.
  const [height, setHeight] = useState(0);
  const { width } = useWindowDimensions();
  // Starts at the left edge of the button, but is moved as far as needed to keep the page margin
  // on both sides of the window.
  const left = clamp(button.x, spacing.page, width - CARD_WIDTH - spacing.page);
  // Leaves room for the arrow and 8 points more: a button at 600 and a card 300 high give 600 -
  // 300 - 6 - 8 = 286. The lower bound keeps a tall card from leaving the window at the top.
  const top = Math.max(spacing.page, button.y - height - TIP.height - 8);
  // Relative to the card, hence the subtraction of left. With the card flush with a button 60
  // wide, the arrow starts at (60 - 11) / 2 = 24.5, under the middle of the button. The bounds
  // keep it 12 points away from the ends of the card, even where the card had to move.
  const tipLeft = clamp(
    button.x + (button.width - TIP.width) / 2 - left,
    12,
    CARD_WIDTH - 12 - TIP.width,
  );
  // Covers the editor until it has been sent the other script. Otherwise the user could already type
  // into the old one.
  const closeAfter = (action: () => void) => () => {
    action();
    onClose();
  };
  useLayer(
    <>
      <Pressable accessibilityLabel="关闭" style={styles.dim} onPress={onClose} />
      <View
        style={[styles.card, { left, top, opacity: height ? 1 : 0 }]}
        onLayout={({ nativeEvent }) => setHeight(Math.round(nativeEvent.layout.height))}
      >
        <Entry
          icon="plus_9"
          text="新建脚本"
          onPress={closeAfter(() => store.didNewScriptButtonClicked())}
        />
        <Entry
          icon="edit_8"
          text="脚本管理"
          onPress={closeAfter(() => navigate('DubbingScript'))}
        />
        <Divider margin={4} height={StyleSheet.hairlineWidth} />
        <Text text="最近" size="12" weight="500" style={styles.heading} />
        {!scriptList.length && scriptListLoading && <ActivityIndicator color={colors.tint} />}
        {!scriptList.length && !scriptListLoading && hasScriptListFailed && (
          <RetryLink style={styles.entry} onPress={refreshScriptList} />
        )}
        <ScrollView style={styles.list}>
          {scriptList.map((script) => (
            <Entry
              key={script.text_id}
              isSmall
              icon="list_10"
              text={latestOf(script).text}
              onPress={closeAfter(() => store.didScriptItemClicked(script))}
            />
          ))}
        </ScrollView>
        <Triangle {...TIP} color={colors.white} style={[styles.tip, { left: tipLeft }]} />
      </View>
    </>,
    false,
    onClose,
  );
  // Nothing is drawn in place, as the view has gone to the layer.
  return null;
});

export function NewScriptButton({ style }: { style: StyleProp<ViewStyle> }) {
  const button = useRef<View>(null);
  const [place, setPlace] = useState<LayoutRectangle>();
  // Measures on every press, since the button may have moved since the last time. If the button is
  // no longer mounted, nothing happens.
  const open = () =>
    button.current?.measureInWindow((x, y, width, height) => {
      setPlace({ x, y, width, height });
      // Not awaited: the popover opens at once with the scripts known so far and updates when the
      // refresh changes the list.
      void DubbingContentController.shared().scripts.refreshScriptList();
    });
  return (
    <>
      <Button
        ref={button}
        type="secondary"
        text="脚本"
        textProps={{ size: '11', style: { color: PURPLE } }}
        iconProps={{ icon: 'plus_7', size: 14, color: PURPLE }}
        hitSlop={4}
        style={[style, styles.button]}
        onPress={open}
      />
      {place && <Popover button={place} onClose={() => setPlace(undefined)} />}
    </>
  );
}

/**
 * Rows are 42 high and the list ends at 200, so between four and five scripts are visible before
 * it scrolls. The cut-off row hints that there are more.
 */
const styles = StyleSheet.create({
  button: { backgroundColor: `${PURPLE}1A` },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  card: {
    position: 'absolute',
    width: CARD_WIDTH,
    padding: spacing.$8,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  entry: {
    height: 42,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$8,
    borderRadius: radius.$10,
  },
  heading: { margin: spacing.$8, color: colors.textHint },
  list: { maxHeight: 200 },
  tip: { position: 'absolute', bottom: -TIP.height },
});
