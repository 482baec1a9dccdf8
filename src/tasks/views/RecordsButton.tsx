import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { ImageButton, Text } from '@/components';
import { UserStore } from '@/services/user';
import { colors } from '@/theme';
import {
  IMG_DUBBING_RECORDS_BUTTON_LOADING,
  IMG_TEXT_PARSE_RECORDS_BUTTON,
  IMG_TEXT_PARSE_TIME_ICON,
} from '@/theme/pictures';

export interface RecordsButtonProps {
  /** Number of running tasks. */
  count: number;
  /** Called if the user is logged in; otherwise the login opens. */
  onOpen(): void;
  /** Button image, and icon in place of the badge, while no task is running. */
  idleImage?: ImageSourcePropType;
  idleIcon?: ReactNode;
  label?: string;
}

/** Header button that opens a tool's records. */
export const RecordsButton = ({
  count,
  onOpen,
  idleImage = IMG_TEXT_PARSE_RECORDS_BUTTON,
  idleIcon = <Image source={IMG_TEXT_PARSE_TIME_ICON} style={styles.clock} />,
  label = '历史记录',
}: RecordsButtonProps) => (
  <ImageButton
    source={count > 0 ? IMG_DUBBING_RECORDS_BUTTON_LOADING : idleImage}
    width={97}
    height={28}
    accessibilityLabel={label}
    onPress={() => UserStore.shared().checkLogin() && onOpen()}
  >
    <View style={styles.corner}>
      {count > 0 ? (
        <View style={styles.badge}>
          <Text text={count} size="12" weight="600" style={styles.count} />
        </View>
      ) : (
        idleIcon
      )}
    </View>
  </ImageButton>
);

const styles = StyleSheet.create({
  // Wider than the badge, so that a longer number stays centred.
  corner: { position: 'absolute', left: 9, bottom: -2, width: 40, alignItems: 'center' },
  clock: { width: 16, height: 16 },
  badge: {
    minWidth: 16,
    height: 16,
    alignItems: 'center',
    paddingHorizontal: 2,
    borderWidth: 1,
    borderColor: colors.white,
    borderRadius: 8,
    backgroundColor: colors.error,
  },
  count: { lineHeight: 14, color: colors.white },
});
