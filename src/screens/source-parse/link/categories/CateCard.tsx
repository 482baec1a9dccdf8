/*
 * Shows the categories of a link as a scrolling row of buttons, with a switch for remembering the
 * choice and the tip of the selected category. The card keeps no state of its own: taps go to the
 * controller, whose observable fields then render it again.
 */
import { observer } from 'mobx-react-lite';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Button, Icon, RichText, Switch, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { SourceParseProfileCateController } from './SourceParseProfileCateController';

interface Props {
  controller: SourceParseProfileCateController;
}

/** Lets the user choose what to extract from the link, if there is a choice. */
export const CateCard = observer(({ controller }: Props) => {
  // Reading the fields here, inside the observer, is what subscribes the card to them. The
  // highlight and the tip both depend on selectedIndex, so one tap moves them together.
  const { icon, cateList, selectedIndex, selected, isRemember } = controller;
  // The list is empty before a load, after a clear and after a failed load, and the card then
  // takes up no space.
  if (!cateList.length) return null;
  // A tap on a choice only moves the index. Storing it is left to turning the switch on or to
  // persistSelectedCategoryIfRemembered.
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        {!!icon && <Image source={{ uri: icon }} style={styles.icon} />}
        <Text text="请选择要提取的类型" size="14" weight="500" style={styles.title} />
        <Text text="记住选择" size="12" style={styles.dim} />
        <Switch
          size="small"
          value={isRemember}
          accessibilityLabel="记住选择"
          onValueChange={controller.setRemember}
        />
      </View>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.choices}
      >
        {cateList.map(({ category, title }, index) => (
          <Button
            key={category}
            type={index === selectedIndex ? 'secondary' : 'default'}
            text={title}
            textProps={{ size: '13', weight: '500' }}
            accessibilityState={{ selected: index === selectedIndex }}
            radius={radius.$8}
            style={[styles.choice, index !== selectedIndex && styles.outlined]}
            onPress={() => controller.setSelectedIndex(index)}
          />
        ))}
      </ScrollView>
      {!!selected?.tip && (
        <View style={styles.tip}>
          <Icon icon="warning_1" size={14} />
          <RichText text={selected.tip} style={styles.tipText} textStyle={styles.small} />
        </View>
      )}
    </View>
  );
});

/**
 * The title takes the free width and so pushes the switch to the edge, and tipText does the same
 * so that a long tip wraps beside its icon.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$10,
    padding: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  icon: { width: 16, height: 16 },
  title: { flex: 1 },
  dim: { color: colors.textDim },
  choices: { gap: spacing.$8 },
  choice: { height: 32, paddingHorizontal: spacing.$16 },
  outlined: { borderWidth: 1, borderColor: colors.border },
  tip: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  tipText: { flex: 1 },
  small: { fontSize: 11, lineHeight: 16, color: colors.textDim },
});
