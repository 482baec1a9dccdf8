/*
 * Takes the search text and passes it to the download list with a delay. The field shows each
 * keystroke at once from its own state, while the controller gets the text only after the pause.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Button, Icon } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { DownloadController } from '../DownloadController';

/** The list follows when the typing has come to a rest. */
const REST_MS = 300;

export function SearchField({ onClose }: { onClose: () => void }) {
  const [text, setText] = useState('');
  // Kept in a ref because a new timer must not cause a render.
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const { setSearchText } = DownloadController.shared();

  // Without this, a timer still running at unmount would set a search after the field is gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  function type(typed: string) {
    setText(typed);
    // Each keystroke restarts the wait: with "a" at 0 ms and "ab" at 200 ms, only "ab" is sent, at
    // 500 ms.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setSearchText(typed), REST_MS);
  }

  function cancel() {
    // Must be stopped first, or the pending text would replace the empty search set below.
    clearTimeout(timer.current);
    setSearchText('');
    onClose();
  }

  return (
    <View style={styles.field}>
      <Icon icon="search_1" size={16} color={colors.textDim} />
      <TextInput
        value={text}
        onChangeText={type}
        placeholder="请输入关键词查找"
        placeholderTextColor={colors.palette.neutral500}
        returnKeyType="search"
        autoFocus
        style={styles.input}
      />
      <View style={styles.divider} />
      <Button
        type="text"
        text="取消"
        textProps={{ size: '13', weight: '500' }}
        style={styles.cancel}
        onPress={cancel}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$8,
    height: 32,
    marginHorizontal: spacing.$12,
    paddingLeft: spacing.$10,
    borderRadius: radius.$8,
    backgroundColor: '#F4F5F7',
  },
  input: { flex: 1, minWidth: 0, height: 32, padding: 0, fontSize: 13, color: colors.text },
  divider: { width: 1, height: 12, backgroundColor: colors.palette.neutral300 },
  cancel: { height: 32, paddingRight: spacing.$12 },
});
