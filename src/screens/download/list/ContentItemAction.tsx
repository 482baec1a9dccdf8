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
 * A tap right after the action has changed was meant for the one before: the second tap of a double
 * tap, or a tap on "pause" while the download ends, which would download the file again.
 */
const REACTION_MS = 800;

export const ContentItemAction = observer((props: Props) => {
  const { item, isEditing, isSelected, onSelectedChange } = props;
  const action = actions[item.status];
  const shown = useRef({ action, since: 0 });
  useEffect(() => {
    if (action !== shown.current.action) shown.current = { action, since: Date.now() };
  }, [action]);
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
        if (Date.now() - shown.current.since > REACTION_MS) action.run(props);
      }}
    />
  );
});
