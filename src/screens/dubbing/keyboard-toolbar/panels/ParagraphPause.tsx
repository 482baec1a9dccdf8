/*
 * Sets the pause at the end of paragraphs, for the whole script or for the paragraph with the
 * cursor. The choices are kept in the shared ParagraphPauseSettingsStore, and the pauses
 * themselves are written into the editor's contents by rewriting them. Both have to be updated
 * together, so the handlers below change the store and the editor in one go. The observer redraws
 * the panel from the store, which is why it has no local state.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Grid, Switch, Text } from '@/components';
import { showToast } from '@/services/overlays';
import { colors, radius } from '@/theme';
import { IMG_MODAL_BANNER_TIME } from '@/theme/pictures';
import { ValueChip } from '../../components/ValueChip';
import {
  getCurrentParagraphIndex,
  withoutParagraphPauses,
  withParagraphPauses,
} from '../../script/paragraphs';
import { ParagraphPauseSettingsStore } from '../../workspace/ParagraphPauseSettingsStore';
import { askForText } from '../askForText';
import { Panel } from './Panel';
import { RadioGroup } from './RadioGroup';
import { mainEditor } from './selection';

const presets = [100, 200, 300, 400, 500, 600];
/**
 * `value` is stored directly as the `global` setting: true for all paragraphs, false for the
 * current one.
 */
const scopes = [
  { label: '所有段落', value: true },
  { label: '当前段落', value: false },
];
/**
 * Both limits are inclusive and also appear in the placeholder and the error toast.
 */
const [MIN_MS, MAX_MS] = [10, 10000];
const RANGE_TEXT = `请输入${MIN_MS}-${MAX_MS}ms之间的停顿时长`;

/**
 * Switching off stores the setting at once, without waiting for the pauses to be removed.
 * Switching on waits for the editor first.
 */
async function onOpenChange(isOn: boolean) {
  const store = ParagraphPauseSettingsStore.shared();
  if (!isOn) {
    void mainEditor()?.removeInsert('pause-paragraph');
    return store.setSetting('enable', false);
  }
  // The contents pass through withoutParagraphPauses first, so that pauses already there are not
  // added to.
  const isDone = await mainEditor()?.rewrite((contents) =>
    withParagraphPauses(withoutParagraphPauses(contents), { ms: store.value }),
  );
  // Without an editor, or if the rewrite reports no success, the switch stays off.
  if (isDone) store.setSetting('enable', true);
}

/**
 * Applies a length to the chosen scope, for both the presets and the custom dialog.
 */
async function onItemPress(ms: number) {
  const { settings, setSetting } = ParagraphPauseSettingsStore.shared();
  const isGlobal = settings.global;
  // Stored before the range is read, so the value is kept even if no cursor position is available.
  setSetting(isGlobal ? 'globalValue' : 'currentValue', ms);
  const range = await mainEditor()?.getRange();
  // The range is needed only to find the current paragraph. This check is also what allows
  // `range!` below.
  if (!isGlobal && !range) return;
  await mainEditor()?.rewrite((contents) => {
    // Looked up in the contents given to the rewrite, so that the index fits the text being
    // changed. Undefined means no limit to a single paragraph.
    const only = isGlobal ? undefined : getCurrentParagraphIndex(range!.index, contents);
    return withParagraphPauses(contents, { ms, only, replacesPause: true });
  });
}

function onCustomPress() {
  const dialog = { bannerImage: IMG_MODAL_BANNER_TIME, title: '自定义停顿时长' };
  askForText({ ...dialog, placeholder: RANGE_TEXT, inputMode: 'numeric', max: MAX_MS }, (text) => {
    // Rounding comes before the check, so "9.6" becomes 10 and is accepted. An empty text becomes
    // 0 and is refused. "abc" becomes NaN, which fails both comparisons and gets its own toast.
    const ms = Math.round(Number(text));
    const isGood = ms >= MIN_MS && ms <= MAX_MS;
    if (isGood) void onItemPress(ms);
    else showToast(Number.isNaN(ms) ? '请输入数字' : RANGE_TEXT);
    // False keeps the dialog open for another try. For a good value it closes without waiting for
    // the rewrite.
    return isGood;
  });
}

export const KeyboardToolbarContentParagraphPause = observer(() => {
  const { settings, value, setSetting } = ParagraphPauseSettingsStore.shared();
  // A value such as 250 is in no preset, so the last chip is selected and shows "250ms".
  const isCustom = !presets.includes(value);
  // Wraps the chip handlers, so that a press while the switch is off explains itself and changes
  // nothing. The setting is read at the time of the press.
  const whenOn = (act: () => unknown) => () =>
    settings.enable ? act() : showToast('段落停顿已关闭\n打开后可设置');
  return (
    <Panel
      title="段落停顿"
      hint="每个段落结尾的停顿时长设置，设置后全文默认值生效"
      accessory={
        <Switch
          value={settings.enable}
          accessibilityLabel="段落停顿"
          onValueChange={onOpenChange}
        />
      }
    >
      <RadioGroup
        data={scopes}
        value={settings.global}
        onChange={(all) => setSetting('global', all)}
      />
      <Grid columns={3} gap={12}>
        {presets.map((ms) => (
          <View key={ms}>
            <ValueChip
              label={`${ms}ms`}
              isSelected={ms === value}
              onPress={whenOn(() => onItemPress(ms))}
            />
            {ms === settings.defaultValue && <Text text="默" size="9" style={styles.tag} />}
          </View>
        ))}
        <ValueChip
          label={isCustom ? `${value}ms` : '自定义'}
          isSelected={isCustom}
          onPress={whenOn(onCustomPress)}
        />
      </Grid>
    </Panel>
  );
});

const styles = StyleSheet.create({
  tag: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 4,
    borderTopRightRadius: radius.$10,
    borderBottomLeftRadius: radius.$6,
    color: colors.white,
    backgroundColor: colors.tint,
    pointerEvents: 'none',
  },
});
