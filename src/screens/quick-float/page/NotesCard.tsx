/*
 * Draws the notice card of the float ball page: a heading with two text buttons, the device line,
 * and a block for each notice section. The reason it receives goes to buildQuickFloatNoticeBlock,
 * whose result supplies both the device line and the sections. The device line is used twice, on
 * the card and as the input for the initial content of the feedback screen. The card keeps no
 * state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { Button, SettingCard, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { toKeFu } from '@/services/webPages';
import { $styles, spacing } from '@/theme';
import { buildQuickFloatFeedbackInitialContent, buildQuickFloatNoticeBlock } from '../notes/notes';
import { card } from './cardStyles';

export function NotesCard({ reason }: { reason: string | null }) {
  // Runs on each render, so a changed reason rebuilds the notes. Titles and item texts serve as
  // React keys below, so titles must differ within the card, and items within their section.
  const { deviceLine, sections } = buildQuickFloatNoticeBlock(reason);
  const openFeedback = () =>
    navigate('Feedback', { initialContent: buildQuickFloatFeedbackInitialContent(deviceLine) });
  return (
    <SettingCard>
      <View style={card.padded}>
        <View style={card.row}>
          <Text text="注意事项" size="15" weight="600" style={$styles.flex1} />
          <Button
            type="text"
            text="联系客服"
            textProps={{ size: '13' }}
            hitSlop={4}
            onPress={toKeFu}
          />
          <Button
            type="text"
            text="反馈问题"
            textProps={{ size: '13' }}
            hitSlop={4}
            onPress={openFeedback}
          />
        </View>
        <Text text={deviceLine} size="12" style={[card.box, card.body]} />
        {sections.map(({ title, items }) => (
          <View key={title} style={styles.section}>
            <Text text={title} size="13" weight="600" />
            {items.map((item) => (
              <View key={item} style={styles.item}>
                <Text text="·" size="12" weight="700" style={card.body} />
                <Text text={item} size="12" style={[$styles.flex1, card.body]} />
              </View>
            ))}
          </View>
        ))}
      </View>
    </SettingCard>
  );
}

const styles = StyleSheet.create({
  section: { gap: spacing.$4 },
  item: { flexDirection: 'row', gap: spacing.$4 },
});
