/*
 * Shows a panel with a picture button that opens the full list of voices, beside a sideways
 * scrolling row of voices. A press on a voice goes to dubWith, which checks the login, loads the
 * dubbing code and hands it the voice_info. Entries without voice_info are dropped beforehand,
 * because the key and dubWith both read it.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { ImageButton, keyed } from '@/components';
import { Gradient } from '@/platform/views';
import type { AnchorListItem } from '@/screens/dubbing';
import { navigate } from '@/services/navigation';
import { reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { colors, radius, spacing } from '@/theme';
import { IMG_HONE_ANCHOR_TITLE } from '@/theme/pictures';
import { AnchorItem } from './AnchorItem';

/**
 * Colours repeat by position after filtering: the voice at index 3 gets 3 % 3 = 0, the first
 * colour again.
 */
const CARD_COLORS = ['#FF5959', '#4462FF', '#1B9FFF'];
const GROUND = ['#D3E6FF', colors.tintFill];

export const openVoiceList = (): void => navigate('DubbingAnchor', { navigateToDubbing: true });

/**
 * Without a login this stops before the dubbing code is loaded. A failed import goes to
 * reportFailure, the second argument of then.
 */
function dubWith({ voice_info }: AnchorListItem): void {
  if (!UserStore.shared().checkLogin()) return;
  // Imported dynamically, because Home is part of the start and the dubbing code isn't.
  import('@/screens/dubbing').then(
    ({ dubWithVoice }) => dubWithVoice(voice_info),
    (error) => reportFailure(error, '页面加载失败，请重试'),
  );
}

export const ToolCardAnchorList = ({ voiceList }: { voiceList: AnchorListItem[] }) => (
  <Gradient angle={90} colors={GROUND} style={styles.panel}>
    <ImageButton
      source={IMG_HONE_ANCHOR_TITLE}
      width={89}
      height={96}
      accessibilityLabel="全部主播"
      onPress={openVoiceList}
    />
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.box}
      contentContainerStyle={styles.row}
    >
      {keyed(
        voiceList.filter((anchor) => anchor?.voice_info),
        (anchor) => anchor.voice_info.voice_id,
      ).map(([key, anchor], index) => (
        <AnchorItem
          key={key}
          anchor={anchor}
          color={CARD_COLORS[index % CARD_COLORS.length]!}
          onPress={dubWith}
        />
      ))}
    </ScrollView>
  </Gradient>
);

const styles = StyleSheet.create({
  panel: { flexDirection: 'row', alignItems: 'center', padding: 4, borderRadius: radius.$12 },
  box: { flex: 1, minHeight: 96, borderRadius: radius.$10, backgroundColor: colors.white },
  row: { gap: spacing.$8, padding: spacing.$8 },
});
