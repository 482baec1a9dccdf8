/*
 * Shows a sheet with the readings of the selected character, an entry for a custom one and, if a
 * reading is set, a button to remove it. Visibility and selection live in the controller; only the
 * switch for the whole text is local. Choosing a reading hands it over together with the switch,
 * and the controller then closes the sheet.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, Switch, Text } from '@/components';
import { showToast } from '@/services/overlays';
import { $styles, colors, radius, spacing } from '@/theme';
import { IMG_MODAL_BANNER_LETTER } from '@/theme/pictures';
import { DubbingSheet } from '../components/DubbingSheet';
import { showInputModal } from '../components/InputModal';
import { DubbingCorrectController } from './DubbingCorrectController';
import { textOf } from './words';

/** Lets the user choose the reading of the tapped character. */
export const ModifyModal = observer(() => {
  const controller = DubbingCorrectController.shared();
  // Undefined until the first tap, while the sheet is already rendered but hidden, so the content
  // below has to cope with that. It also stays set after closing.
  const word = controller.selectedWord;
  // Belongs to this component and not to the selected word, so closing the sheet doesn't reset it:
  // it still applies to the next character tapped. Removing a reading ignores it.
  const [wholeText, setWholeText] = useState(false);

  // Opens the input above the sheet, which stays visible until a reading is accepted.
  function askForReading() {
    const close = showInputModal({
      bannerImage: IMG_MODAL_BANNER_LETTER,
      title: '输入自定义读音',
      description: '轻声使用声调「5」表示，「ü」用「v」表示',
      placeholder: '请输入自定义读音',
      // Blank input just shows a toast and returns before `close`, so the user can go on typing.
      // The dialog is closed before the controller hides the sheet.
      onConfirm(reading) {
        if (!reading.trim()) return showToast('请输入自定义读音');
        close();
        controller.insertWordTone(reading, wholeText);
      },
    });
  }

  return (
    <DubbingSheet
      isVisible={controller.isModifyModalVisible}
      onClose={() => controller.setModifyModalVisible(false)}
    >
      <View style={styles.top}>
        <Text text={word && textOf(word)} weight="600" style={[$styles.flex1, styles.character]} />
        <Text text="此发音全文生效" size="14" />
        <Switch
          value={wholeText}
          accessibilityLabel="此发音全文生效"
          onValueChange={setWholeText}
        />
      </View>
      <ScrollView style={styles.card}>
        {word?.wordToneList.map((reading) => (
          <Button
            key={reading}
            text={reading}
            style={[styles.reading, styles.line]}
            onPress={() => controller.insertWordTone(reading, wholeText)}
          />
        ))}
        <Button type="text" text="自定义读音" style={styles.reading} onPress={askForReading} />
      </ScrollView>
      {controller.selectedWordHasTone && (
        <Button
          text="移除多音字"
          textProps={{ style: styles.removeText }}
          style={styles.remove}
          onPress={controller.removeWordTone}
        />
      )}
    </DubbingSheet>
  );
});

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8, marginTop: spacing.$24 },
  character: { fontSize: 24, lineHeight: 34 },
  card: { borderRadius: radius.$14, backgroundColor: colors.white },
  reading: { height: 54 },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: '#EEEEEE' },
  remove: { height: 43, marginTop: spacing.$20, borderRadius: radius.$12 },
  removeText: { color: colors.alert },
});
