/*
 * Shows the full original text with its source card, character count and footer. Text and tab come
 * from the controller and the font size from the preferences, so a change in either redraws it.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { Text } from '@/components';
import { CharacterCount } from '../../components/CharacterCount';
import { ResultFooter } from '../player/ResultFooter';
import { SourceCard } from '../source/SourceCard';
import { ResultPreferences } from '../store/ResultPreferences';
import { TextParseResultController } from '../store/TextParseResultController';
import { tabStyles } from './tabStyles';

export const ContentOriText = observer(() => {
  const { originalText, type } = TextParseResultController.shared();
  const { fontSize } = ResultPreferences.shared();
  const scroller = useRef<ScrollView>(null);
  // Runs when the tab changes, so returning to this one starts at the top again. A new font size
  // or reloaded text leaves the reading position alone.
  useEffect(() => {
    if (type === 'original_text') scroller.current?.scrollTo({ y: 0, animated: false });
  }, [type]);
  return (
    <>
      <SourceCard />
      <View style={tabStyles.panel}>
        <ScrollView ref={scroller} contentContainerStyle={tabStyles.content}>
          <Text selectable text={originalText} style={[tabStyles.text, { fontSize }]} />
        </ScrollView>
        <CharacterCount text={originalText} style={tabStyles.count} />
      </View>
      <ResultFooter tab="original_text" />
    </>
  );
});
