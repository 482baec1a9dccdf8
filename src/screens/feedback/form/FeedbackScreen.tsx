/*
 * Lays out the feedback form and ties its lifetime to the controller. Mounting opens the form with
 * the text from the route, and unmounting resets it, which also discards the stored text. Text is
 * thus restored only if the app ended while the form was open. The header button and the footer
 * observe the controller themselves, so the page around them need not redraw.
 */
import { observer } from 'mobx-react-lite';
import { useLayoutEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BackButton, Button, ScrollPage, Text, useBackKey } from '@/components';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { colors, radius, spacing } from '@/theme';
import { FeedbackController } from '../FeedbackController';
import { FeedbackContentCard, FeedbackImageCard, FeedbackTypeCard } from './cards';

/**
 * The tag lies over the button but ignores touches, so a tap on it still opens the records.
 */
const RecordsButton = observer(() => (
  <View>
    <Button
      text="反馈记录"
      textProps={{ size: '12' }}
      iconProps={{ icon: 'clock_1', size: 16 }}
      radius={radius.$14}
      style={styles.records}
      onPress={() => navigate('FeedbackRecords')}
    />
    {FeedbackController.shared().unreadCount > 0 && (
      <View pointerEvents="none" style={styles.tag}>
        <Text text="有回复" size="9" style={styles.tagText} />
      </View>
    )}
  </View>
));

const Footer = observer(() => {
  // The methods are bound to the controller, so they work when taken out of it like this.
  const { isSubmitting, didSubmitButtonClicked } = FeedbackController.shared();
  const marginBottom = useSafeAreaInsets().bottom + spacing.page;
  return (
    <Button
      type="primary"
      text={isSubmitting ? '提交中...' : '提交反馈'}
      textProps={{ weight: '500' }}
      radius={radius.$12}
      disabled={isSubmitting}
      style={[styles.submit, { marginBottom }]}
      onPress={didSubmitButtonClicked}
    />
  );
});

export function FeedbackScreen({ route }: ScreenProps<'Feedback'>) {
  const initialContent = route.params?.initialContent;
  const { openForm, resetForm, beforeBack } = FeedbackController.shared();
  // If the route brings another text, the cleanup resets the old form before the new one opens. A
  // submission still running then leaves the new form alone.
  useLayoutEffect(() => {
    openForm(initialContent);
    return resetForm;
  }, [initialContent]);
  useBackKey(beforeBack);

  return (
    <ScrollPage
      title="反馈意见"
      backButton={<BackButton beforeBack={beforeBack} />}
      headerAction={<RecordsButton />}
      footer={<Footer />}
    >
      <FeedbackTypeCard />
      <FeedbackContentCard />
      <FeedbackImageCard />
    </ScrollPage>
  );
}

/**
 * The footer's marginBottom comes later in the style array and replaces the bottom part of this
 * margin.
 */
const styles = StyleSheet.create({
  records: { width: 92, height: 28 },
  tag: {
    position: 'absolute',
    top: -7,
    right: -2,
    paddingHorizontal: spacing.$4,
    borderRadius: radius.$6,
    backgroundColor: colors.alert,
  },
  tagText: { color: colors.white },
  submit: { height: 48, margin: spacing.page },
});
