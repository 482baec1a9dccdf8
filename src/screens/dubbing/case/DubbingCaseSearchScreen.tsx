/*
 * Shows the search for sample videos. `KeywordSearchPage` gets the shared search object and the
 * texts, while this screen supplies just the list of results as its children.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeSheetBottom } from '@/components';
import { spacing } from '@/theme';
import { KeywordSearchPage } from '../components/KeywordSearchPage';
import { CaseItem } from './CaseItem';
import { DubbingCaseSearchController } from './DubbingCaseSearchController';

/**
 * An observer, because it reads `search.results.items` itself and must re-render when they change.
 */
export const DubbingCaseSearchScreen = observer(() => {
  const search = DubbingCaseSearchController.shared();
  const paddingBottom = useSafeSheetBottom();
  // With `handled`, a tap reaches a card while the keyboard is open instead of only closing the
  // keyboard.
  return (
    <KeywordSearchPage
      search={search}
      placeholder="搜索配音样例"
      emptyText="没有找到相关的配音样例..."
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.cases, { paddingBottom }]}
      >
        {search.results.items.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a case has no id
          <CaseItem key={index} data={item} />
        ))}
      </ScrollView>
    </KeywordSearchPage>
  );
});

const styles = StyleSheet.create({ cases: { gap: spacing.$10, padding: spacing.page } });
