/*
 * Shows the voices found by name, each with its current emotion. KeywordSearchPage and the rows
 * work on one shared DubbingAnchorSearchController: its `results` supply the items, and a tap on a
 * row's favourite button goes back to it. Choosing a voice is left to `chooseFoundVoice`.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeSheetBottom } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { KeywordSearchPage } from '../components/KeywordSearchPage';
import { useSilenceOnBlur } from '../components/useSilenceOnBlur';
import { voiceIdOf } from '../model/anchors';
import { AnchorItem } from './AnchorItem';
import { chooseFoundVoice, currentEmotionOf } from './choose';
import { DubbingAnchorSearchController } from './DubbingAnchorSearchController';

export const DubbingAnchorSearchScreen = observer(() => {
  const search = DubbingAnchorSearchController.shared();
  const paddingBottom = useSafeSheetBottom();
  useSilenceOnBlur();
  // The keyboard is often still open when results appear. With `handled`, the first tap on a row
  // already reaches it instead of only closing the keyboard. The bottom padding belongs to the
  // scrolled content, so the list itself still reaches the lower edge.
  return (
    <KeywordSearchPage search={search} placeholder="搜索主播名称" emptyText="没有找到该主播...">
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.results}
        contentContainerStyle={{ paddingBottom }}
      >
        {search.results.items.map((entry) => (
          <AnchorItem
            key={voiceIdOf(entry)}
            data={entry}
            emotion={currentEmotionOf(entry)}
            onFavorite={search.didItemFavorite}
            onPress={chooseFoundVoice}
          />
        ))}
      </ScrollView>
    </KeywordSearchPage>
  );
});

const styles = StyleSheet.create({
  results: {
    marginTop: spacing.$6,
    borderTopLeftRadius: radius.$16,
    borderTopRightRadius: radius.$16,
    backgroundColor: colors.white,
  },
});
