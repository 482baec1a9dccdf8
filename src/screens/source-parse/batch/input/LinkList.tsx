/*
 * Shows the controller's links as rows that open a link for editing or remove it. The list scrolls
 * inside a page that may scroll as well, so the surrounding view carries the handlers that claim
 * vertical drags. After the content changes size, the number of links is compared with the last
 * one seen to decide whether to scroll.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PressableButton, PressableIcon, Text } from '@/components';
import { onFirstTap } from '@/services/doubleTap';
import { colors, radius, spacing } from '@/theme';
import { BatchContentController } from '../store/BatchContentController';
import { NumberBadge } from './NumberBadge';
import { useVerticalClaim } from './useVerticalClaim';

/** Numbered links in a list of its own, which scrolls to the end when links are added. */
export const LinkList = observer(() => {
  const { links, editLink, removeLink } = BatchContentController.shared();
  const list = useRef<ScrollView>(null);
  // A ref, since changing it must not render again. It starts at 0, so a list that mounts with
  // links scrolls to its end too.
  const seen = useRef(0);
  const claim = useVerticalClaim();

  // Runs on a size change, when the new rows are already laid out. Going from 3 to 5 links
  // scrolls; going from 5 to 4 only lowers the number.
  const follow = () => {
    if (links.length > seen.current) list.current?.scrollToEnd({ animated: true });
    // Must also follow removals, or adding a link after one would not count as growth.
    seen.current = links.length;
  };
  return (
    <View {...claim} style={styles.frame}>
      <ScrollView
        ref={list}
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        onContentSizeChange={follow}
      >
        {links.map((link, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a link may stand there twice
          <View key={index} style={styles.row}>
            <PressableButton
              accessibilityLabel={`编辑第${index + 1}个链接`}
              onPress={() => editLink(index)}
              style={styles.entry}
            >
              <NumberBadge number={index + 1} />
              <Text text={link} size="13" numberOfLines={1} style={styles.link} />
            </PressableButton>
            <PressableIcon
              icon="close_1"
              size={8}
              accessibilityLabel={`删除第${index + 1}个链接`}
              onPress={(event) => onFirstTap(event, () => removeLink(index))}
            />
          </View>
        ))}
      </ScrollView>
    </View>
  );
});

/**
 * `frame` takes the height the card has left, and `link` shortens long links so the remove icon
 * stays in view.
 */
const styles = StyleSheet.create({
  frame: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8, paddingRight: spacing.$4 },
  entry: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    height: 36,
    borderRadius: radius.$8,
  },
  link: { flex: 1, color: colors.tint },
});
