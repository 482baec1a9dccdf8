/*
 * Shows the search field and passes its text to the shared controller once the user pauses. The
 * field keeps its own copy of the text, so typing shows at once while the list waits.
 */
import { useEffect, useRef, useState } from 'react';
import { SearchField } from '@/components';
import { spacing } from '@/theme';
import { DownloadController } from './DownloadController';

/** Debounces the search while the user is typing. */
const REST_MS = 300;

export function DownloadSearch({ onClose }: { onClose: () => void }) {
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const { setSearchText } = DownloadController.shared();

  // Stops a waiting search when the field is unmounted in some way other than `cancel`.
  useEffect(() => () => clearTimeout(timer.current), []);

  function type(typed: string) {
    setText(typed);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setSearchText(typed), REST_MS);
  }

  function cancel() {
    // Must stop the timer too, or a search typed less than 300 ms ago would bring the filter back
    // after the reset.
    clearTimeout(timer.current);
    setSearchText('');
    onClose();
  }

  return (
    <SearchField
      compact
      value={text}
      placeholder="请输入关键词查找"
      onChangeText={type}
      onCancel={cancel}
      style={{ marginHorizontal: spacing.$12 }}
    />
  );
}
