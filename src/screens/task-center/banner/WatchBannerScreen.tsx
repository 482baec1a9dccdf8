/*
 * Puts the reward card, the steps, the ticket card and the ad banners on one page, around the
 * shared controller. Mounting subscribes to app state and unmounting ends the countdown, while
 * each focus requests the task's info, so the counts can catch up after a visit to another screen.
 * If the task reports a failure, a retry replaces the whole sheet.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button, LoadFailed, Screen, Text } from '@/components';
import { colors, radius, spacing, windowWidth } from '@/theme';
import { IMG_WATCH_BANNER_PAGE_TITLE } from '@/theme/pictures';
import { BannerSlots, LoadingBanner } from '../ads/BannerSlots';
import { look, taskColors } from '../components/look';
import { PictureHeader, TaskRecordsButton } from '../components/PictureHeader';
import { TicketCard } from '../components/TicketCard';
import { WatchBannerController } from './WatchBannerController';
import { WatchBannerRewardCard } from './WatchBannerRewardCard';

/**
 * Leaves 16 points on each side, as the sheet centres its content: 362 on a window 394 wide.
 */
const CONTENT_WIDTH = windowWidth - 32;

/**
 * One banner slot with its own failure state, so a failed ad doesn't disturb its neighbours.
 * Retrying mounts LoadingBanner anew, since the button had taken its place.
 */
function BannerItem() {
  const [hasFailed, setFailed] = useState(false);
  const fail = useCallback(() => setFailed(true), []);
  return hasFailed ? (
    <Button
      type="text"
      text="加载失败，点击重试"
      textProps={{ size: '13', style: look.red }}
      style={StyleSheet.absoluteFill}
      onPress={() => setFailed(false)}
    />
  ) : (
    <LoadingBanner onClicked={WatchBannerController.shared().onBannerClicked} onError={fail} />
  );
}

const WatchBannerStepTip = ({ seconds }: { seconds: number }) => (
  <View style={styles.tip}>
    <Text
      text={`领取步骤：点击广告，停留${seconds}s，倒计时结束自动领取积分`}
      size="12"
      numberOfLines={1}
      adjustsFontSizeToFit
      style={[look.red, look.centred]}
    />
  </View>
);

export const WatchBannerScreen = observer(() => {
  const { task, setup, unload, focus } = WatchBannerController.shared();
  // Empty dependencies pair one setup with one unload per mount.
  useEffect(() => {
    setup();
    return unload;
  }, []);
  // Works without useCallback because focus is bound once by the controller; a new function per
  // render would run the effect again each time.
  useFocusEffect(focus);
  return (
    <Screen>
      <PictureHeader
        title="看广告领积分"
        picture={IMG_WATCH_BANNER_PAGE_TITLE}
        width={153}
        right={<TaskRecordsButton />}
      />
      {task.hasFailed ? (
        <LoadFailed onRetry={focus} />
      ) : (
        <ScrollView style={styles.sheet} contentContainerStyle={styles.content}>
          <WatchBannerRewardCard />
          <WatchBannerStepTip seconds={task.config?.ad_click_time || 15} />
          <TicketCard ticket={task.ticketInfo} width={CONTENT_WIDTH} />
          <BannerSlots count={task.config?.show_count || 1}>
            <BannerItem />
          </BannerSlots>
        </ScrollView>
      )}
    </Screen>
  );
});

const styles = StyleSheet.create({
  sheet: {
    marginTop: spacing.$8,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
    backgroundColor: colors.white,
  },
  content: { alignItems: 'center', gap: spacing.$12, paddingVertical: spacing.$16 },
  tip: {
    width: CONTENT_WIDTH,
    padding: spacing.$8,
    borderRadius: radius.$8,
    backgroundColor: taskColors.paleRed,
  },
});
