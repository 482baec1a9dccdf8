/*
 * Offers a switch for the app-wide MD5 setting. The button keeps no state of its own: it reads the
 * shared store and writes the opposite value back through `switchAutoMd5`.
 */
import { observer } from 'mobx-react-lite';
import type { ButtonProps } from '@/components';
import { DownloadSettingsStore } from '@/screens/download';
import { showToast } from '@/services/overlays';
import { colors } from '@/theme';
import { ActionButton } from './actions';

/** Switches the MD5 change for all later downloads of the app. */
export function switchAutoMd5(isOn: boolean): void {
  DownloadSettingsStore.shared().setAutoMd5(isOn);
  if (isOn) showToast('修改MD5已开启');
}

export const Md5Button = observer(({ type }: Pick<ButtonProps, 'type'>) => {
  // Read during render, so that the observer can follow the setting when it is changed elsewhere.
  const { autoMd5 } = DownloadSettingsStore.shared();
  return (
    <ActionButton
      flex={83}
      type={type}
      accessibilityRole="switch"
      accessibilityState={{ checked: autoMd5 }}
      iconProps={{ icon: autoMd5 ? 'md5_2' : 'md5_1', size: 22 }}
      text="MD5"
      textProps={{ weight: '500', style: autoMd5 && { color: colors.tint } }}
      onPress={() => switchAutoMd5(!autoMd5)}
    />
  );
});
