/*
 * Renders the reward dialog with two boxes side by side and offers two ways out of it.
 * `showTicketRewardModal` puts the detail into the modal's parameters, from which the component
 * takes its numbers and texts and picks the title and the tags. The red button can be pressed at
 * once, closes the dialog and goes on to `CreditsCenter`; the orange one just closes it, after the
 * countdown of `ContinueButton`.
 */
import { Image, ImageBackground, StyleSheet, View } from 'react-native';
import { navigate } from '@/services/navigation';
import type { Close } from '@/services/overlays';
import { windowWidth } from '@/theme';
import {
  IMG_REWARD_MODAL_ARROW_2,
  IMG_REWARD_MODAL_HIGH_BG,
  IMG_REWARD_MODAL_HIGH_TITLE_HIGH,
  IMG_REWARD_MODAL_HIGH_TITLE_NORMAL,
  IMG_REWARD_MODAL_TAG_GET,
  IMG_REWARD_MODAL_TAG_LACK,
  IMG_REWARD_MODAL_TICKET,
} from '@/theme/pictures';
import { shrinkToFit, Text } from '../../Text';
import type { OpenModal } from '../named/OpenModal';
import { openModal } from '../named/openModals';
import { ContinueButton } from './ContinueButton';
import type { TicketAwardDetail } from './details';
import { rewardScale } from './layout';
import { RewardBox } from './RewardBox';
import { RewardButton } from './RewardButton';

/**
 * Shows the credits that the user has just earned, and the multiplied reward for using a ticket.
 */
export function TicketRewardModal({ modal }: { modal: OpenModal<'TicketRewardModal'> }) {
  const { data } = modal.params;
  if (!data) return null;
  // Decides which box is marked as received. When false, the normal box gets the GET tag and the
  // high one the LACK tag; when true, the normal box gets `false`, hence no tag, and the high one
  // GET.
  const isHigh = data.is_high_award;
  // The defaults stand in for undefined fields only. With none of the three sent, the texts read
  // "剩余高倍红包券：0" and "领 0 积分+高倍红包券".
  const { ticket_name = '高倍红包券', rest_ticket_count = 0, task_ticket_award = 0 } = data;

  async function claim() {
    // Navigation waits for the promise of `closeModal`; if that rejects, `navigate` is not
    // reached.
    await modal.closeModal();
    navigate('CreditsCenter', { entry_from: 'activity_ticket' });
  }

  return (
    <View style={styles.column}>
      <Image
        source={isHigh ? IMG_REWARD_MODAL_HIGH_TITLE_HIGH : IMG_REWARD_MODAL_HIGH_TITLE_NORMAL}
        style={styles.title}
      />
      <ImageBackground source={IMG_REWARD_MODAL_HIGH_BG} style={styles.background}>
        <View style={styles.rewards}>
          <RewardBox award={data.low_award} tag={!isHigh && IMG_REWARD_MODAL_TAG_GET} />
          <RewardBox
            isHigh
            award={data.high_award}
            tag={isHigh ? IMG_REWARD_MODAL_TAG_GET : IMG_REWARD_MODAL_TAG_LACK}
          />
          <Image source={IMG_REWARD_MODAL_ARROW_2} style={styles.arrow} />
        </View>
        <View style={styles.balance}>
          {data.credits !== undefined && (
            <>
              <Text text="当前余额：" size="14" weight="500" style={styles.balanceText} />
              <Text text={data.credits} size="14" weight="700" style={styles.balanceText} />
            </>
          )}
        </View>
        <View style={styles.tickets}>
          <Image source={IMG_REWARD_MODAL_TICKET} style={styles.ticket} />
          <View style={styles.ticketTexts}>
            <Text
              text={`剩余${ticket_name}：${rest_ticket_count}`}
              size="14"
              weight="700"
              style={styles.ticketText}
            />
            <Text
              {...shrinkToFit}
              text="领取1个「高倍红包」，消耗1张券"
              size="12"
              style={[styles.ticketText, { marginTop: 2 * rewardScale }]}
            />
          </View>
        </View>
      </ImageBackground>
      <RewardButton text={`领 ${task_ticket_award} 积分+高倍红包券`} onPress={claim} />
      <ContinueButton look="orange" onPress={modal.closeModal} />
    </View>
  );
}

export const showTicketRewardModal = (detail: TicketAwardDetail): Close =>
  openModal('TicketRewardModal', { data: detail });

/**
 * The picture is pulled up by 74, half of the title's height of 148, and `zIndex` keeps the title
 * above it although it comes first in the tree. The arrow's offsets count from the row of boxes:
 * the first box ends at 99 and the second starts at 121 (99 + 22), so an arrow from 95 to 133
 * spans the gap and overlaps both. Changing a box width or the gap means moving the arrow too.
 */
const styles = StyleSheet.create({
  column: {
    width: windowWidth,
    alignItems: 'center',
    gap: 8 * rewardScale,
    pointerEvents: 'box-none',
  },
  title: { zIndex: 1, width: 262.81 * rewardScale, height: 148 * rewardScale },
  background: {
    width: 314 * rewardScale,
    height: 296 * rewardScale,
    marginTop: -74 * rewardScale,
    alignItems: 'center',
  },
  rewards: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 22 * rewardScale,
    marginTop: 80 * rewardScale,
  },
  arrow: {
    position: 'absolute',
    top: 40 * rewardScale,
    left: 95 * rewardScale,
    width: 38 * rewardScale,
    height: 17.6 * rewardScale,
  },
  balance: { flexDirection: 'row', marginTop: 14 * rewardScale },
  balanceText: { color: '#F18F19' },
  tickets: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6 * rewardScale,
    marginTop: 22 * rewardScale,
  },
  ticket: { width: 48 * rewardScale, height: 48 * rewardScale },
  ticketTexts: { maxWidth: 230 * rewardScale },
  ticketText: { color: '#A8620E' },
});
