import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { Card, Icon, Switch, Text } from '@/components';
import { UserStore } from '@/services/user';
import { colors, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { LanguageSheet } from '../components/sheets';
import { TextParseController } from '../parsing/TextParseController';

interface RowProps {
  icon: IconKey;
  label: string;
  note?: string;
}

const Row = ({ icon, label, note, children }: RowProps & { children: ReactNode }) => (
  <View style={[styles.row, !!note && styles.divided]}>
    <Icon icon={icon} size={20} />
    <View style={styles.texts}>
      <Text text={label} size="14" weight="500" />
      {note && <Text text={note} size="11" style={styles.dim} />}
    </View>
    {children}
  </View>
);

const SwitchRow = (props: RowProps & { value: boolean; onChange(isOn: boolean): void }) => (
  <Row {...props}>
    <Switch
      accessibilityLabel={props.label}
      value={props.value}
      onValueChange={(isOn) => UserStore.shared().checkLogin() && props.onChange(isOn)}
    />
  </Row>
);

/** Settings for all new tasks. */
export const SettingsContent = observer(() => {
  const controller = TextParseController.shared();
  function chooseLanguage() {
    Keyboard.dismiss();
    controller.setLangSelectModalVisible(true);
  }
  return (
    <Card isFlush style={styles.card}>
      <Pressable accessibilityRole="button" onPress={chooseLanguage}>
        <Row icon="lang_1" label="素材语言">
          <Text text={controller.selectedLang?.name} size="14" style={styles.dim} />
          <Icon icon="arrow_black" size={12} />
        </Row>
      </Pressable>
      <SwitchRow
        icon="font_2"
        label="生成字幕"
        note="按时间轴生成逐句字幕"
        value={controller.isSubtitle}
        onChange={controller.setSubtitle}
      />
      <SwitchRow
        icon="user_1"
        label="识别发言人"
        note="自动识别不同说话人并标记"
        value={controller.isSpeakerSeparate}
        onChange={controller.setSpeakerSeparate}
      />
    </Card>
  );
});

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
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8, height: 54 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
  texts: { flex: 1, gap: spacing.$2 },
  dim: { color: colors.textDim },
});
