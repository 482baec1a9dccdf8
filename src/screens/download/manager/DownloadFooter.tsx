/*
 * Renders the bar at the bottom of the download screen, which holds either the cache line or the
 * batch actions. `isEditing` of the shared controller decides between them. The buttons pass no
 * tasks along, because the handlers of the controller read the selection themselves. The cache
 * line is merely hidden in selection mode, whereas the actions are mounted and unmounted.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Icon, PressableButton, Text, useSafeAreaInsetsStyle } from '@/components';
import { colors, radius, spacing } from '@/theme';
import type { IconKey } from '@/theme/pictures';
import { CacheLine } from './CacheLine';
import { DownloadController } from './DownloadController';

interface ActionProps {
  text: string;
  icon: IconKey;
  /**
   * Colours the label but not the icon.
   */
  color?: string;
  badge?: string;
  onPress: () => void;
}

const Action = ({ text, icon, color, badge, onPress }: ActionProps) => (
  <PressableButton style={styles.action} onPress={onPress}>
    <Icon icon={icon} size={24} />
    <Text text={text} size="12" weight="500" numberOfLines={1} style={color ? { color } : null} />
    {badge && (
      <View style={styles.badge}>
        <Text text={badge} size="9" weight="500" style={styles.badgeText} />
      </View>
    )}
  </PressableButton>
);

/**
 * Needs no `observer`, since it reads only methods and no changing state. They are bound to the
 * controller, so they can be passed as they are.
 */
const SelectionActions = () => {
  const controller = DownloadController.shared();
  return (
    <View style={styles.actions}>
      <Action text="分享" icon="share_2" onPress={controller.didShareButtonClicked} />
      <Action
        text="删除"
        icon="delete_1"
        color={colors.error}
        onPress={controller.didRemoveButtonClicked}
      />
      <Action
        text="修改MD5"
        icon="md5_1"
        badge="批量"
        onPress={controller.didModifyMD5ButtonClicked}
      />
      <Action text="反馈问题" icon="feedback_1" onPress={controller.didFeedbackButtonClicked} />
    </View>
  );
};

/** Shows the size of the caches or, in selection mode, the actions for the selected tasks. */
export const DownloadFooter = observer(() => {
  // Reading the flag inside the observer is what renders the footer again when selection mode
  // starts or ends.
  const { isEditing } = DownloadController.shared();
  const insets = useSafeAreaInsetsStyle(['bottom']);
  return (
    <View style={[styles.footer, insets]}>
      {/* Stays mounted to keep the sizes that it has read. */}
      <View style={isEditing && styles.hidden}>
        <CacheLine />
      </View>
      {isEditing && <SelectionActions />}
    </View>
  );
});

/**
 * The badge is taken out of the layout and overlaps the top right corner of its action, so an
 * action with a badge lines up with the others.
 */
const styles = StyleSheet.create({
  footer: { borderTopWidth: 1, borderTopColor: colors.border },
  hidden: { display: 'none' },
  actions: { flexDirection: 'row', justifyContent: 'space-around', paddingVertical: spacing.$8 },
  action: { alignItems: 'center', gap: spacing.$4, minWidth: 64 },
  badge: {
    position: 'absolute',
    top: -4,
    right: 0,
    paddingHorizontal: 4,
    borderRadius: radius.$6,
    backgroundColor: colors.error,
  },
  badgeText: { color: colors.white },
});
