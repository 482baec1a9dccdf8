/*
 * Frames the credits page: a header with a link to the records, and a pager around the task
 * content. The controller holds the state; this component starts its loading on mount and again
 * when the user changes, and reports the visit.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { BackButton, Header, Icon, Pager, Screen, Text } from '@/components';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { UserStore } from '@/services/user';
import { $styles, colors, spacing } from '@/theme';
import { look } from '../components/look';
import { CreditsCenterController } from './CreditsCenterController';
import { TaskContent } from './TaskContent';

export const CreditsCenterScreen = observer(({ route }: ScreenProps<'CreditsCenter'>) => {
  const controller = CreditsCenterController.shared();
  // Params may be absent; tab then stays undefined and setup takes 0.
  const { tab, entry_from = 'unknown' } = route.params ?? {};
  // Reload after a login, because a guest who taps a task logs in above this page.
  const userCode = UserStore.shared().userInfo?.user_code;
  // Only userCode is a dependency, so a new tab param alone doesn't run setup again.
  useEffect(() => controller.setup(tab), [userCode]);
  // Kept apart from the effect above, so that a login doesn't count as a second visit.
  useEffect(() => {
    UmengHelper.onEvent(UmengEventId.EventEnterTaskCenter, { entry_from });
  }, []);

  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        title={controller.singleVisibleTabTitle}
        LeftActionComponent={<BackButton />}
        RightActionComponent={
          <TouchableOpacity
            accessibilityRole="button"
            activeOpacity={0.7}
            hitSlop={10}
            style={[look.row, styles.records]}
            onPress={() => navigate('CreditsRecord')}
          >
            <Icon icon="list_1" size={16} />
            <Text text="积分记录" size="12" style={styles.recordsText} />
          </TouchableOpacity>
        }
      />
      <Pager index={controller.active} style={$styles.flex1}>
        {controller.showFreeCredits ? [<TaskContent key="tasks" />] : []}
      </Pager>
    </Screen>
  );
});

const styles = StyleSheet.create({
  records: { gap: spacing.$4, paddingRight: spacing.$4 },
  recordsText: { color: colors.textMuted },
});
