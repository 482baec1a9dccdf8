/*
 * Draws the bar above the sniffing browser, with back, close, the address field, refresh and
 * settings. It holds no state: the text comes from the shared `SniffController`, and nearly every
 * input goes back to it. The close button is the exception, as it leaves through the app's
 * navigation.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, TextInput, View } from 'react-native';
import { PressableIcon } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { goBack } from '@/services/navigation';
import { colors, radius, spacing } from '@/theme';
import { SniffController } from '../store/SniffController';

export const AddressBar = observer(() => {
  // The methods are handed over as bare callbacks, so they have to be bound to the controller.
  // Press and submit handlers also receive the event as an argument.
  const controller = SniffController.shared();
  const openSettings = () => {
    UmengHelper.onEvent(UmengEventId.EventClickSniffSetting);
    controller.setSettingsModalVisible(true);
  };
  // The field is controlled: what it shows is `inputUrl`, so `setInputUrl` has to store each
  // change or the typed text would be reset. Typing and submitting are separate calls, and
  // `didSubmitUrl` gets no text, only the event.
  return (
    <View style={styles.bar}>
      <PressableIcon
        icon="back_large"
        size={18}
        hitSlop={8}
        accessibilityLabel="上一页"
        onPress={controller.didBackButtonClicked}
      />
      <PressableIcon
        icon="close_1"
        size={14}
        hitSlop={8}
        accessibilityLabel="关闭"
        onPress={goBack}
      />
      <View style={styles.field}>
        <TextInput
          value={controller.inputUrl}
          placeholder="about:blank"
          placeholderTextColor={colors.textHint}
          keyboardType="url"
          returnKeyType="go"
          autoCapitalize="none"
          autoCorrect={false}
          selectTextOnFocus
          style={styles.input}
          onChangeText={controller.setInputUrl}
          onSubmitEditing={controller.didSubmitUrl}
        />
        <PressableIcon
          icon="refresh_white"
          size={16}
          color={colors.textSecondary}
          hitSlop={10}
          accessibilityLabel="刷新"
          onPress={controller.didRefreshButtonClicked}
        />
      </View>
      <PressableIcon
        icon="setting_1"
        size={22}
        hitSlop={8}
        accessibilityLabel="浏览器设置"
        onPress={openSettings}
      />
    </View>
  );
});

/**
 * `minWidth: 0` lets a long address shrink within the row instead of pushing the refresh button
 * out. `padding: 0` removes the inner spacing that Android adds to text inputs.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$16,
    height: 52,
    paddingHorizontal: spacing.$12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
  field: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$18,
    backgroundColor: colors.fill,
  },
  input: { flex: 1, minWidth: 0, height: 36, padding: 0, fontSize: 14, color: colors.text },
});
