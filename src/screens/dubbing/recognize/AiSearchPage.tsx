/*
 * Lets the user look for a voice by pasting a script and, optionally, naming an industry. Both
 * fields are controlled by the shared `DubbingRecognizeController`, so typed text goes into the
 * store and comes back through `observer`. `FindingPage` supplies the button and dialogs around
 * the fields and receives `missingScript` and `searchAnchors` from here.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, TextInput, View } from 'react-native';
import { Card, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DubbingRecognizeController } from './DubbingRecognizeController';
import { FindingPage } from './FindingPage';

export const AiSearchPage = observer(() => {
  // The store's methods are passed on without a wrapper. That works because the store binds them
  // to itself.
  const store = DubbingRecognizeController.shared();
  // Only the script can block the search: `missingScript` does not look at the industry, which may
  // stay empty.
  return (
    <FindingPage
      pictures={store.picturesOf('ai_search')}
      buttonText="AI智能找主播"
      waiting={{
        title: 'Tamble AI 正在寻找主播中...',
        description: '智能分析中，稍等片刻\n马上就好~',
      }}
      missing={store.missingScript}
      find={store.searchAnchors}
    >
      <Card>
        <TextInput
          multiline
          value={store.scriptValue}
          placeholder="在这里粘贴或输入脚本来寻找合适的主播哦..."
          placeholderTextColor={colors.palette.neutral500}
          textAlignVertical="top"
          style={[styles.input, styles.script]}
          onChangeText={store.setScriptValue}
        />
      </Card>
      <Card>
        <View style={styles.heading}>
          <Text text="行业特点" size="15" weight="500" />
          <Text text="选填" size="11" style={styles.optional} />
        </View>
        <TextInput
          value={store.industryValue}
          placeholder="例如：影视解说、娱乐八卦、科普介绍等"
          placeholderTextColor={colors.palette.neutral500}
          style={styles.input}
          onChangeText={store.setIndustryValue}
        />
      </Card>
    </FindingPage>
  );
});

const styles = StyleSheet.create({
  input: { minHeight: 28, padding: 0, fontSize: 14, color: colors.text },
  script: { height: 130 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: spacing.$6 },
  optional: {
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$4,
    color: colors.textDim,
    backgroundColor: colors.fill,
  },
});
