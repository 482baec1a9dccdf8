/*
 * Shows the options for new tasks, and separately the sheet for choosing the language of the
 * material. All values live in the shared TextParseController, so the card and the sheet need no
 * props: the card only raises a visibility flag, and the sheet, mounted elsewhere, observes it and
 * writes back the chosen index. The card then shows the new language name by itself.
 */
import { observer } from 'mobx-react-lite';
import { Keyboard, Pressable, StyleSheet } from 'react-native';
import { Card, Icon, SettingRow, SwitchRow, Text } from '@/components';
import { UserStore } from '@/services/user';
import { colors, spacing } from '@/theme';
import { LanguageSheet } from '../components/sheets';
import { TextParseController } from '../parsing/TextParseController';

/**
 * Wraps a setter so that it runs only if checkLogin returns true. Otherwise the controller keeps
 * its old value, which is also the one the switch is given.
 */
const withLogin = (change: (isOn: boolean) => void) => (isOn: boolean) => {
  if (UserStore.shared().checkLogin()) change(isOn);
};

/** Settings for all new tasks. */
export const SettingsContent = observer(() => {
  const controller = TextParseController.shared();
  // Closes the keyboard before raising the flag, so that it does not stay open along with the
  // sheet.
  function chooseLanguage() {
    Keyboard.dismiss();
    controller.setLangSelectModalVisible(true);
  }
  return (
    <Card isFlush style={styles.card}>
      <Pressable accessibilityRole="button" onPress={chooseLanguage}>
        <SettingRow icon="lang_1" title="素材语言" style={styles.row}>
          <Text text={controller.selectedLang?.name} size="14" style={styles.dim} />
          <Icon icon="arrow_black" size={12} />
        </SettingRow>
      </Pressable>
      <SwitchRow
        icon="font_2"
        title="生成字幕"
        note="按时间轴生成逐句字幕"
        value={controller.isSubtitle}
        onValueChange={withLogin(controller.setSubtitle)}
        style={[styles.row, styles.divided]}
      />
      <SwitchRow
        icon="user_1"
        title="识别发言人"
        note="自动识别不同说话人并标记"
        value={controller.isSpeakerSeparate}
        onValueChange={withLogin(controller.setSpeakerSeparate)}
        style={[styles.row, styles.divided]}
      />
    </Card>
  );
});

/**
 * The names are passed in the order of langList, so the index the sheet reports can be stored
 * directly as an index into that list.
 */
export const LangSelectModal = observer(() => {
  const controller = TextParseController.shared();
  return (
    <LanguageSheet
      title="选择语言"
      names={controller.langList.map(({ name }) => name)}
      chosenIndex={controller.selectedLangIndex}
      isVisible={controller.isLangSelectModalVisible}
      onChoose={controller.setSelectedLangIndex}
      onClose={() => controller.setLangSelectModalVisible(false)}
    />
  );
});

const styles = StyleSheet.create({
  card: { paddingHorizontal: spacing.$14 },
  row: { gap: spacing.$8, paddingHorizontal: 0 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
  dim: { color: colors.textDim },
});
