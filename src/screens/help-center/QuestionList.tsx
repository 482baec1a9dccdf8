/*
 * Questions are laid out as rows that run their own deep link actions when pressed. These
 * components need not observe anything: both controllers replace their lists whole, so a change
 * arrives as a new prop.
 */
import { Image, StyleSheet, View } from 'react-native';
import { ActionLink, keyed, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { HelpCenterQuestion } from './api';

const ContentListItem = ({ data }: { data: HelpCenterQuestion }) => (
  <ActionLink actions={data.actions} activeOpacity={0.5} style={styles.row}>
    <Image source={{ uri: data.image }} style={styles.cover} />
    <View style={styles.texts}>
      <Text text={data.title} size="14" weight="500" numberOfLines={2} style={styles.title} />
      <View style={styles.author}>
        {!!data.icon && <Image source={{ uri: data.icon }} style={styles.icon} />}
        <Text text={data.author} size="12" numberOfLines={1} style={styles.name} />
      </View>
    </View>
  </ActionLink>
);

/**
 * Questions carry no id, so the optional title is what the keys are built from.
 */
export const QuestionList = ({ questions }: { questions: HelpCenterQuestion[] }) => (
  <View style={styles.list}>
    {keyed(questions, (question) => question.title).map(([key, question]) => (
      <ContentListItem key={key} data={question} />
    ))}
  </View>
);

/**
 * The text column has the height of the cover. Two title lines take 2 × 20 = 40 of its 68, which
 * leaves 28 for the author row with its 16-high icon; a larger line height eats into that.
 */
const styles = StyleSheet.create({
  list: { gap: spacing.$16, padding: spacing.$16 },
  row: {
    flexDirection: 'row',
    gap: spacing.$12,
    paddingBottom: spacing.$16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.border,
  },
  cover: { width: 119, height: 68, borderRadius: radius.$8, backgroundColor: colors.fill },
  texts: { flex: 1, height: 68, justifyContent: 'space-between' },
  title: { lineHeight: 20 },
  author: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  icon: { width: 16, height: 16 },
  name: { flex: 1, color: colors.textDim },
});
