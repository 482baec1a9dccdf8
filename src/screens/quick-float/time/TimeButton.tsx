/*
 * Shows one stored time as a button and edits it in a sheet with a wheel picker. The picker's
 * reports go into a ref, and only the confirm button writes them to the settings; cancelling or
 * tapping the backdrop just closes the sheet. The new time then comes back through the observed
 * behaviour and redraws the button.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, Modal, SelectionSheet } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { BallSettings } from '../store/BallSettings';
import { formatTime, type TimeTarget, timeOf } from '../store/settings';
import { WheelTimePicker } from './WheelTimePicker';

/** Shows a time of the settings, and opens the sheet for changing it. */
export const TimeButton = observer((props: { settings: BallSettings; target: TimeTarget }) => {
  const { settings, target } = props;
  const stored = timeOf(settings.behavior, target);
  const [isOpen, setOpen] = useState(false);
  // A ref is enough because nothing drawn depends on the choice, so scrolling the wheel doesn't
  // redraw the sheet.
  const chosen = useRef(stored);
  const open = () => {
    // Drops what an earlier, cancelled visit left behind. Without this, confirming without
    // scrolling would save that old choice.
    chosen.current = stored;
    setOpen(true);
  };
  const close = () => setOpen(false);
  const confirm = () => {
    settings.setTime(target, chosen.current);
    close();
  };
  return (
    <>
      <Button
        text={formatTime(settings.behavior, target)}
        textProps={{ size: '15', weight: '600', style: styles.digits }}
        style={styles.time}
        onPress={open}
      />
      <Modal model="sheet" isVisible={isOpen} onBackdropPress={close}>
        <SelectionSheet title="选择时间" onClose={close}>
          <WheelTimePicker
            initHour={stored.hour}
            initMinute={stored.minute}
            onChanged={(hour, minute) => {
              // The picker reports only changes, so until then the ref holds the stored time.
              chosen.current = { hour, minute };
            }}
          />
          <View style={styles.buttons}>
            <Button type="info" text="取消" style={styles.button} onPress={close} />
            <Button type="primary" text="确认" style={styles.button} onPress={confirm} />
          </View>
        </SelectionSheet>
      </Modal>
    </>
  );
});

const styles = StyleSheet.create({
  time: { flex: 1, height: 36, borderRadius: radius.$10, backgroundColor: colors.tintFill },
  digits: { color: colors.tint },
  buttons: { flexDirection: 'row', gap: spacing.$12, marginTop: spacing.$6 },
  button: { flex: 1, height: 44, borderRadius: radius.$12 },
});
