/*
 * Typing goes into the shared search controller, submitting starts the search, and the results
 * below follow its state. The controller is cleared on unmount, so the next visit starts empty.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { Header, ListEmpty, Screen, SearchField, Spinner } from '@/components';
import { goBack } from '@/services/navigation';
import { $styles, colors, radius, spacing } from '@/theme';
import { HelpCenterSearchController } from './HelpCenterSearchController';
import { QuestionList } from './QuestionList';

/**
 * Without props and without reading the keyword, this observer does not re-render on every typed
 * character.
 */
const Results = observer(() => {
  const { loading, searched, results } = HelpCenterSearchController.shared();
  if (loading) return <Spinner />;
  // Covers both the time before a search and a failed one; only a successful search may claim
  // below that nothing was found.
  if (!searched) return null;
  if (!results.length) return <ListEmpty text="没有找到相关问题" />;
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
  // The effect only hands over unload as its cleanup; nothing runs on mount.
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
  panel: {
    marginTop: spacing.$10,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
});
