/*
 * Lets the user pick the two languages of a translation. A button passes its side to
 * chooseLanguage of the controller, and the modal reads the side from there and stores the choice
 * in ResultPreferences, from which the button takes its label.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, Icon } from '@/components';
import { spacing } from '@/theme';
import { LanguageSheet } from '../../../components/sheets';
import { langList } from '../../store/options';
import { type LanguageSide, ResultPreferences } from '../../store/ResultPreferences';
import { TextParseResultController } from '../../store/TextParseResultController';

/**
 * Builds the property name from the side, so 'form' reads formLanguage. Returns -1 if the stored
 * value is not in the list.
 */
const indexOf = (side: LanguageSide): number =>
  langList.findIndex(({ value }) => value === ResultPreferences.shared()[`${side}Language`]);

/**
 * An index of -1 finds no entry, so the button shows the fallback label.
 */
const LanguageButton = observer(({ side }: { side: LanguageSide }) => (
  <Button
    type="text"
    text={langList[indexOf(side)]?.label ?? '自动检测'}
    textProps={{ size: '15', weight: '500' }}
    rightIconProps={{ icon: 'arrow_blue', size: 12, style: styles.arrow }}
    style={styles.button}
    onPress={() => TextParseResultController.shared().chooseLanguage(side)}
  />
));

export const ContentTranslationSelectLanguage = () => (
  <View style={styles.row}>
    <LanguageButton side="form" />
    <Icon icon="change_3" size={20} />
    <LanguageButton side="to" />
  </View>
);

/**
 * One sheet serves both sides. The names keep the order of langList, so the chosen index can be
 * used to look up the value there.
 */
export const ContentTranslationSelectLanguageModal = observer(() => {
  const { sheet, closeSheet, selectLanguageType: side } = TextParseResultController.shared();
  return (
    <LanguageSheet
      title="选择语音"
      names={langList.map(({ label }) => label)}
      chosenIndex={indexOf(side)}
      isVisible={sheet === 'language'}
      onChoose={(index) => ResultPreferences.shared().setLanguage(side, langList[index]!.value)}
      onClose={closeSheet}
    />
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing.$12 },
  button: { width: 100, height: 32 },
  arrow: { transform: [{ rotate: '90deg' }] },
});
