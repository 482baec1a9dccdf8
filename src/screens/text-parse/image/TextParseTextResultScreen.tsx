/*
 * Shows recognised text from the route in a scrolling, selectable card, with a footer for the text
 * and a button that copies all of it. It keeps no state and loads nothing: whoever navigates here
 * must pass the text as a parameter.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { BackButton, Card, Header, ListEmpty, Screen, Text } from '@/components';
import { copy } from '@/services/clipboard';
import type { ScreenProps } from '@/services/routes';
import { $styles, spacing } from '@/theme';
import { GeneratedTextFooter } from '../components/CharacterCount';
import { OperateButtons } from '../components/panel';

export function TextParseTextResultScreen({ route }: ScreenProps<'TextParseTextResult'>) {
  // Missing parameters and an empty text both end as '', which selects the empty notice instead of
  // a blank card with a copy button.
  const text = route.params?.text ?? '';
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title="图片转文字" LeftActionComponent={<BackButton />} />
      {text ? (
        <View style={styles.page}>
          <Card isFlush style={$styles.flex1}>
            <ScrollView>
              <Text selectable text={text} style={styles.text} />
            </ScrollView>
            <GeneratedTextFooter text={text} />
          </Card>
          <OperateButtons text="复制文字" onPress={() => copy(text)} />
        </View>
      ) : (
        <ListEmpty text="未提取到任何文字" />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: spacing.$6, padding: spacing.page },
  text: { padding: spacing.$14, lineHeight: 32 },
});
