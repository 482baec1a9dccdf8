/*
 * Shows the progress towards the next reward, the button that starts an ad, the remaining count
 * and the ticket. The state lives in the shared WatchVideoController, and each observer component
 * renders again only for the values it reads. Mounting preloads the ads, each focus reloads the
 * task, and unmounting drops the ticket. If the task fails to load, a retry view takes the place
 * of the content below the header.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { LoadFailed, Screen, Text } from '@/components';
import { spacing, windowWidth } from '@/theme';
import {
  IMG_WATCH_VIDEO_PAGE_TITLE,
  IMG_WATCH_VIDEO_PROGRESS_TITLE,
  IMG_WATCH_VIDEO_SLOGAN,
  IMG_WATCH_VIDEO_TV,
} from '@/theme/pictures';
import { look, scaled } from '../components/look';
import { PictureHeader, TaskRecordsButton } from '../components/PictureHeader';
import { RemainingCount } from '../components/RemainingCount';
import { RewardActionButton } from '../components/RewardActionButton';
import { StripedBar } from '../components/StripedBar';
import { TicketCard } from '../components/TicketCard';
import { remainingOf } from '../model/RepeatableTask';
import { WatchVideoController } from './WatchVideoController';

const SIDE_MARGIN = scaled(18);
/**
 * The window's width less a margin on both sides, shared by the start button and the ticket so
 * that their edges line up.
 */
const PANEL_WIDTH = windowWidth - 2 * SIDE_MARGIN;

/**
 * Converts percentage points to the fraction the bar takes: 45 gives 0.45 and the label 45%. The
 * label rounds down, so 99.6 does not read as 100%. After a failed claim the progress can exceed
 * 100 until the next ad.
 */
const WatchVideoProgressCard = observer(() => {
  const { progress } = WatchVideoController.shared();
  return (
    <View style={styles.tv}>
      <Image source={IMG_WATCH_VIDEO_TV} style={styles.tvPicture} />
      <Image source={IMG_WATCH_VIDEO_PROGRESS_TITLE} style={styles.progressTitle} />
      <View style={styles.bar}>
        <StripedBar value={progress / 100} height={scaled(26)} />
        <Text
          text={`${Math.floor(progress)}%`}
          size="14"
          weight="700"
          style={[look.text, styles.percent]}
        />
      </View>
    </View>
  );
});

/**
 * The button is disabled only when no rounds remain. While an ad is pending it stays enabled, and
 * the controller ignores the press.
 */
const WatchVideoStartPanel = observer(() => {
  const { task, didStartButtonClicked } = WatchVideoController.shared();
  return (
    <View style={styles.panel}>
      <RewardActionButton
        text="开始领积分"
        textProps={{ size: '18' }}
        disabled={remainingOf(task.info) <= 0}
        style={styles.start}
        onPress={didStartButtonClicked}
      />
      <RemainingCount counts={task.info} />
      <TicketCard ticket={task.ticketInfo} width={PANEL_WIDTH} />
    </View>
  );
});

export const WatchVideoScreen = observer(() => {
  const { task, setup, unload, focus } = WatchVideoController.shared();
  // Tied to mounting and not to focus: leaving for a screen on top keeps the ticket, and only
  // unmounting calls unload. Both methods work without their object because the controller binds
  // them.
  useEffect(() => {
    setup();
    return unload;
  }, []);
  // The bound method is the same function on each render, so it needs no useCallback. It returns
  // nothing, as a focus effect without cleanup must.
  useFocusEffect(focus);
  return (
    <Screen preset="scroll" safeAreaEdges={['bottom']}>
      <PictureHeader
        title="看视频领积分"
        picture={IMG_WATCH_VIDEO_PAGE_TITLE}
        width={153}
        right={<TaskRecordsButton />}
      />
      {task.hasFailed ? (
        <LoadFailed onRetry={focus} />
      ) : (
        <>
          <Image source={IMG_WATCH_VIDEO_SLOGAN} resizeMode="contain" style={styles.slogan} />
          <WatchVideoProgressCard />
          <WatchVideoStartPanel />
        </>
      )}
    </Screen>
  );
});

/**
 * The picture and the percentage are positioned absolutely, so they take no space: the title and
 * the bar lie over the television, and the label is centred on the bar.
 */
const styles = StyleSheet.create({
  slogan: { alignSelf: 'center', width: scaled(375), height: scaled(126) },
  tv: { alignSelf: 'center', alignItems: 'center', width: scaled(338), height: scaled(196) },
  tvPicture: { position: 'absolute', width: '100%', height: '100%' },
  progressTitle: { width: scaled(120), height: scaled(30), marginTop: scaled(66) },
  bar: { width: scaled(262), marginTop: scaled(18), justifyContent: 'center' },
  percent: { position: 'absolute', alignSelf: 'center' },
  panel: { alignItems: 'center', gap: spacing.$16, paddingVertical: spacing.$24 },
  start: { width: PANEL_WIDTH, height: scaled(52) },
});
