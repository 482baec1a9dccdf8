import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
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

/** The second tap of a double tap is not meant for the action that has replaced the first. */
const DOUBLE_TAP_MS = 400;

export const ContentItemAction = observer((props: Props) => {
  const { item, isEditing, isSelected, onSelectedChange } = props;
  const tappedAt = useRef(0);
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
  const action = actions[item.status];
  if (!action) return null;
  return (
    <PressableIcon
      icon={action.icon}
      size={24}
      accessibilityLabel={action.label}
      hitSlop={8}
      onPress={() => {
        if (Date.now() - tappedAt.current < DOUBLE_TAP_MS) return;
        tappedAt.current = Date.now();
        action.run(props);
      }}
    />
  );
});
