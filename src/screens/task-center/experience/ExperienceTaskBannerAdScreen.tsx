/*
 * Shows the instructions and the banner ads that the user has to capture, with the current time
 * above them. It holds no task state: pictures are picked and uploaded on the task page, so the
 * button only goes back there.
 */
import dayjs from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { ScrollPage, Text, WideButton } from '@/components';
import { goBack } from '@/services/navigation';
import { spacing } from '@/theme';
import { BannerSlots, LoadingBanner } from '../ads/BannerSlots';
import { look } from '../components/look';
import { useNow } from '../components/useNow';

/** Shows the time in the user's screenshot, for its reviewer. */
function Clock() {
  // The time comes from `useNow` rather than from a single reading at mount. It is shown to the
  // minute, in 24-hour form.
  const time = dayjs(useNow()).format('YYYY-MM-DD HH:mm');
  return <Text text={`当前时间：${time}`} size="12" style={[look.hint, look.centred]} />;
}

export const ExperienceTaskBannerAdScreen = () => (
  <ScrollPage title="广告体验任务">
    <Clock />
    <View style={[look.card, styles.card]}>
      <Text text="请先完成两张截图 再提交审核" size="20" weight="700" style={look.text} />
      <Text text="截图一：截取当前页面广告" size="14" style={look.hint} />
      <Text text="截图二：点击广告，截取体验截图" size="14" style={look.hint} />
      <WideButton text="提交截图" onPress={goBack} />
    </View>
    <BannerSlots count={4}>
      <LoadingBanner />
    </BannerSlots>
  </ScrollPage>
);

const styles = StyleSheet.create({ card: { gap: spacing.$12 } });
