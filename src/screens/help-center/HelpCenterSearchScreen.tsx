import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ActivityIndicator, Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { Header, Screen, SearchField, Text } from '@/components';
import { goBack } from '@/services/navigation';
import { $styles, colors, radius, spacing } from '@/theme';
import { HelpCenterSearchController } from './HelpCenterSearchController';
import { QuestionList } from './QuestionList';

const Results = observer(() => {
  const { loading, searched, results } = HelpCenterSearchController.shared();
  if (loading) return <ActivityIndicator color={colors.tint} style={$styles.flex1} />;
  if (!searched) return null;
  if (!results.length) {
    return (
      <View style={styles.centred}>
        <Text text="没有找到相关问题" size="14" style={styles.dim} />
      </View>
    );
  }
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.panel}>
      <QuestionList questions={results} />
    </ScrollView>
  );
});

function cancel() {
  Keyboard.dismiss();
  goBack();
}

export const HelpCenterSearchScreen = observer(() => {
  const { keyword, setKeyword, search, unload } = HelpCenterSearchController.shared();
  useEffect(() => unload, []);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        LeftActionComponent={<View />}
        RightActionComponent={<View />}
        TitleComponent={
          <SearchField
            value={keyword}
            placeholder="搜索您的问题"
            style={$styles.flex1}
            onChangeText={setKeyword}
            onSubmit={search}
            onCancel={cancel}
          />
        }
      />
      <Results />
    </Screen>
  );
});

const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dim: { color: colors.textDim },
  panel: {
    marginTop: spacing.$10,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
});
