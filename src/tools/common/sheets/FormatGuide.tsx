/*
 * Lays out a help sheet that explains file formats, with all its content passed in as props. It
 * shows a card on which format suits which use, then a card of facts, then one card per format.
 * The same coloured badge stands for a format in the first card and in the detail cards, so
 * readers can match them. Nothing here holds state; the caller controls visibility.
 */
import { StyleSheet, View } from 'react-native';
import { Divider, HelpSheet, type HelpSheetProps, Text } from '@/components';
import { $styles, colors, radius, spacing } from '@/theme';
import { controlStyles } from '../controls/look';
import { ToolCard } from '../controls/ToolCard';
import { GuideCard } from './GuideCard';

/**
 * `Format` is a union of format names, which ties the props together: a tag or detail must name a
 * format that has a badge colour.
 */
interface FormatGuideProps<Format extends string>
  extends Pick<HelpSheetProps, 'visible' | 'onClose' | 'banner' | 'height'> {
  badgeColors: Record<Format, string>;
  /**
   * `text` also serves as the React key, so it has to be unique in the list; the same goes for the
   * labels of `facts` and the features of one format.
   */
  uses: readonly { text: string; tags: readonly Format[] }[];
  facts: { lead: string; rest: string; items: readonly { label: string; value: string }[] };
  /**
   * Shown in this order, with at most one entry per format, because the format is the key of its
   * card.
   */
  details: readonly {
    format: Format;
    title: string;
    description: string;
    features: readonly string[];
  }[];
}

/** Help sheet that compares file formats. */
export function FormatGuide<Format extends string>(props: FormatGuideProps<Format>) {
  // `sheet` keeps the remaining props, such as `visible` and `onClose`, which go to `HelpSheet`
  // unchanged.
  const { badgeColors, uses, facts, details, ...sheet } = props;
  // Sets its own key, so that it can be passed straight to `tags.map`.
  const badge = (format: Format) => (
    <Text
      key={format}
      text={format}
      size="12"
      weight="600"
      style={[styles.tag, { backgroundColor: badgeColors[format] }]}
    />
  );
  return (
    <HelpSheet {...sheet} title="格式说明" backgroundColor={colors.fill}>
      <GuideCard lead="格式" rest="如何选择？">
        {uses.map(({ text, tags }, index) => (
          <View key={text} style={[styles.row, index > 0 && styles.divided]}>
            <Text text={text} size="13" style={[controlStyles.label, $styles.flex1]} />
            {tags.map(badge)}
          </View>
        ))}
      </GuideCard>
      <GuideCard lead={facts.lead} rest={facts.rest} color={colors.error}>
        {facts.items.map(({ label, value }, index) => (
          <View key={label} style={[styles.row, index > 0 && styles.divided]}>
            <Text text={label} size="13" weight="500" style={styles.label} />
            <Text text={value} size="13" style={[controlStyles.label, $styles.flex1]} />
          </View>
        ))}
      </GuideCard>
      {details.map(({ format, title, description, features }) => (
        <ToolCard key={format}>
          <View style={styles.row}>
            {badge(format)}
            <Text text={title} size="15" weight="600" />
          </View>
          <Text text={description} size="13" style={styles.paragraph} />
          <Divider margin={0} />
          <View style={[styles.row, $styles.flexWrap]}>
            {features.map((feature) => (
              <Text key={feature} text={feature} size="12" style={[styles.tag, styles.feature]} />
            ))}
          </View>
        </ToolCard>
      ))}
    </HelpSheet>
  );
}

/**
 * `divided` draws a line above a row and is left off the first one. `feature` has to follow `tag`
 * in a style array, as it replaces the white text colour.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  divided: { paddingTop: spacing.$12, borderTopWidth: 1, borderTopColor: colors.border },
  label: { width: 72 },
  paragraph: { lineHeight: 20, color: colors.textSecondary },
  tag: {
    overflow: 'hidden',
    paddingHorizontal: spacing.$10,
    paddingVertical: spacing.$2,
    borderRadius: radius.$10,
    color: colors.white,
  },
  feature: { color: colors.textSecondary, backgroundColor: colors.fill },
});
