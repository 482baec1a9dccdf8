/*
 * Stands in for the steps once a task is in review or has passed, and links to the task records.
 * The status picks the icon and texts from a table; the picture and the button do not depend on
 * it.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Button, Icon, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { radius, spacing } from '@/theme';
import { type IconKey, IMG_COMMON_EMPTY } from '@/theme/pictures';
import { look } from '../components/look';
import { ReviewStatus } from '../model/types';

/**
 * Has no entries for `NotSubmitted` and `Rejected`, because the task page shows the steps for
 * those, so that the user can submit again.
 */
const STATES: Record<number, { icon: IconKey; title: string; line: string }> = {
  [ReviewStatus.InReview]: {
    icon: 'info_blue',
    title: '正在审核中',
    line: '您的任务正在审核中，请耐心等待',
  },
  [ReviewStatus.Passed]: {
    icon: 'check_green',
    title: '审核已通过',
    line: '恭喜您，任务审核已通过',
  },
};

/**
 * A status without an entry, such as the default 0 or a number the app does not know, gives no
 * `state`. The title and line are then left out, but the button still works.
 */
export function ReviewState({ status = 0 }: { status?: number }) {
  const state = STATES[status];
  return (
    <View style={styles.column}>
      <Image source={IMG_COMMON_EMPTY} style={styles.picture} />
      {state && (
        <>
          <View style={[look.row, styles.title]}>
            <Icon icon={state.icon} size={22} />
            <Text text={state.title} size="18" weight="600" style={look.text} />
          </View>
          <Text text={state.line} size="14" style={look.hint} />
        </>
      )}
      <Button
        type="secondary"
        text="去 任务记录 中查看"
        textProps={{ size: '14', weight: '500' }}
        rightIconProps={{ icon: 'arrow_blue', size: 14 }}
        radius={radius.$20}
        style={styles.button}
        onPress={() => navigate('TaskRecord')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$12,
    paddingVertical: 40,
  },
  picture: { width: 129, height: 79 },
  title: { gap: spacing.$6 },
  button: { height: 40, marginTop: spacing.$8, paddingHorizontal: spacing.$20 },
});
