import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { PressableIcon, Radio } from '@/components';
import { quietly } from '@/services/quietly';
import type { IconKey } from '@/theme/pictures';
import type { DownloadStatus } from '../model/DownloadRecord';
import type { DownloadTaskStore } from '../task/DownloadTaskStore';

interface Props {
  item: DownloadTaskStore;
  isEditing: boolean;
  isSelected: boolean;
  onSelectedChange: (uid: string) => void;
  didItemCancelPendingButtonClicked: (uid: string) => void;
}

interface Action {
  icon: IconKey;
  label: string;
  run(props: Props): void;
}

const pause: Action = { icon: 'pause_fill', label: '暂停', run: ({ item }) => item.pause() };
const restart: Action = {
  icon: 'refresh_fill',
  label: '重新下载',
  run: ({ item }) => quietly(item.restart()),
};

/** Statuses without an entry have no action, e.g. while converting. */
const actions: Partial<Record<DownloadStatus, Action>> = {
  pending: {
    icon: 'pause_fill',
    label: '取消等待',
    run: ({ item, didItemCancelPendingButtonClicked }) =>
      didItemCancelPendingButtonClicked(item.uid),
  },
  paused: { icon: 'download_fill', label: '继续', run: ({ item }) => item.resume() },
  downloading: pause,
  transcoding: pause,
  completed: restart,
  failed: restart,
};

/**
 * A tap right after the action has changed was meant for the one before, like the second tap of a
 * double tap.
 */
const DOUBLE_TAP_MS = 400;
/** Longer, because a tap on "pause" while the download ends would download the file again. */
const COMPLETION_MS = 800;

export const ContentItemAction = observer((props: Props) => {
  const { item, isEditing, isSelected, onSelectedChange } = props;
  const action = actions[item.status];
  const delay = item.status === 'completed' ? COMPLETION_MS : DOUBLE_TAP_MS;
  /** The action that a tap runs; undefined for a moment after it has changed. */
  const ready = useRef(action);
  useEffect(() => {
    if (ready.current === action) return;
    ready.current = undefined;
    const timer = setTimeout(() => {
      ready.current = action;
    }, delay);
    return () => clearTimeout(timer);
  }, [action, delay]);
  if (isEditing) {
    return (
      <Radio
        checked={isSelected}
        size={24}
        accessibilityLabel={item.title || '选择'}
        onChange={() => onSelectedChange(item.uid)}
      />
    );
  }
  if (!action) return null;
  return (
    <PressableIcon
      icon={action.icon}
      size={24}
      accessibilityLabel={action.label}
      hitSlop={8}
      onPress={() => {
        if (ready.current === action) action.run(props);
      }}
    />
  );
});
