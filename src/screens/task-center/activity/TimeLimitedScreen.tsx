/*
 * Shows one limited-time activity with its reward, conditions, countdown and action button. The
 * shared controller owns the data. On focus the screen hands it the route parameters and asks for
 * fresh information, and the observer in the middle picks the activity, a spinner, a retry view or
 * an empty message from the result.
 */
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { AutoImage, ListEmpty, LoadFailed, Screen, Spinner } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { spacing, windowWidth } from '@/theme';
import { IMG_TIME_LIMITED_TITLE } from '@/theme/pictures';
import { look } from '../components/look';
import { PictureHeader } from '../components/PictureHeader';
import { RewardActionButton } from '../components/RewardActionButton';
import { type ActivityInfo, ActivityStatus } from '../model/types';
import { Countdown } from './Countdown';
import { TimeLimitedConditionsCard, TimeLimitedRewardCard } from './cards';
import { TimeLimitedController } from './TimeLimitedController';

/**
 * A status listed here disables the button and supplies its text. Any other status leaves it
 * enabled.
 */
const DISABLED_TEXTS: Record<number, string> = {
  [ActivityStatus.Closed]: '当前活动不可做',
  [ActivityStatus.Claimed]: '已领取',
  [ActivityStatus.InReview]: '任务已提交，审核中...',
};

function TimeLimitedActionButton({ info: { status, task_award = 0 } }: { info: ActivityInfo }) {
  const disabledText = status === undefined ? undefined : DISABLED_TEXTS[status];
  // With an award of 50, a claimable task ends in "+50积分". This text is used only if the table
  // above has none for the status.
  const text =
    status === ActivityStatus.Claimable ? `任务已完成 点击领取 +${task_award}积分` : '去做任务';
  return (
    <RewardActionButton
      text={disabledText ?? text}
      disabled={!!disabledText}
      onPress={TimeLimitedController.shared().didActionButtonClicked}
    />
  );
}

/** Takes no space until the size is known, or if loading fails. */
function FullWidthPicture({ uri }: { uri: string }) {
  // Remembers which address failed, not just that one did, so a new address gets its own attempt.
  const [failedUri, setFailedUri] = useState('');
  if (uri === failedUri) return null;
  return <AutoImage source={{ uri }} maxWidth={windowWidth} onError={() => setFailedUri(uri)} />;
}

/**
 * The countdown is left out when the end time is missing or 0, and after the reward has been
 * claimed.
 */
const Activity = ({ info }: { info: ActivityInfo }) => (
  <ScrollView showsVerticalScrollIndicator={false}>
    {!!info.task_title_image && <FullWidthPicture uri={info.task_title_image} />}
    <View style={[look.page, styles.cards]}>
      <TimeLimitedRewardCard info={info} />
      <TimeLimitedConditionsCard info={info} />
      {!!info.task_endtime && info.status !== ActivityStatus.Claimed && (
        <Countdown endTime={info.task_endtime} />
      )}
      <TimeLimitedActionButton info={info} />
    </View>
    {info.extra?.gonglue_image_list?.map((uri) => (
      <FullWidthPicture key={uri} uri={uri} />
    ))}
  </ScrollView>
);

const Content = observer(() => {
  const { params, loading, info, focus } = TimeLimitedController.shared();
  // Information comes first, so a refetch or a failed refresh doesn't replace a page that is
  // already filled.
  if (info) return <Activity info={info} />;
  if (loading) return <Spinner />;
  // Retrying makes sense only with a task id. An empty one, which setup stores when the route has
  // none, gives the message that the activity doesn't exist.
  return params?.task_id ? <LoadFailed onRetry={focus} /> : <ListEmpty text="活动不存在或已结束" />;
});

export function TimeLimitedScreen({ route }: ScreenProps<'TimeLimited'>) {
  const { setup, focus } = TimeLimitedController.shared();
  const isFocused = useIsFocused();
  // Before the first frame, which would otherwise show the previous activity. An action may also
  // change the parameters of this page, or open another one above it.
  useLayoutEffect(() => {
    // Losing focus does nothing, but regaining it runs the effect again, so progress made on
    // another page shows up on return.
    if (!isFocused) return;
    // setup must come before focus, because focus fetches whatever activity the controller holds
    // at that moment. Without route parameters, that is the one set earlier.
    if (route.params) setup(route.params);
    focus();
  }, [isFocused, route.params]);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <PictureHeader title="限时活动" picture={IMG_TIME_LIMITED_TITLE} width={135} />
      <Content />
    </Screen>
  );
}

/**
 * The smaller top padding comes after look.page in the style array, so it wins.
 */
const styles = StyleSheet.create({ cards: { paddingTop: spacing.$4 } });
