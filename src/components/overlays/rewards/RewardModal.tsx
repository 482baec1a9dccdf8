/*
 * Opens and renders the plain reward dialog. `showRewardModal` stores the detail as `data` in the
 * parameters of a named modal and returns the `Close` that it gets from `openModal`; the component
 * reads the detail back from there. The user leaves through `ContinueButton`, once its countdown
 * has ended.
 */
import { ImageBackground, StyleSheet, View } from 'react-native';
import type { Close } from '@/services/overlays';
import { colors } from '@/theme';
import { IMG_REWARD_MODAL_BG } from '@/theme/pictures';
import { Text } from '../../Text';
import type { OpenModal } from '../named/OpenModal';
import { openModal } from '../named/openModals';
import { ContinueButton } from './ContinueButton';
import type { AwardDetail } from './details';
import { rewardScale } from './layout';

const UNIT = '积分';

/** Shows earned credits. A reward without a number is only named. */
export function RewardModal({ modal }: { modal: OpenModal<'RewardModal'> }) {
  const { data } = modal.params;
  if (!data) return null;
  // An award of 0 counts as a number and shows as 0 with the unit beside it. An undefined award
  // puts the unit in the large text, and the small one is then left out so that it does not appear
  // twice.
  return (
    <View style={styles.column}>
      <ImageBackground source={IMG_REWARD_MODAL_BG} style={styles.background}>
        <View style={styles.credits}>
          <Text
            text={data.award ?? UNIT}
            weight="700"
            numberOfLines={1}
            adjustsFontSizeToFit
            // The number is part of the picture around it.
            allowFontScaling={false}
            style={styles.award}
          />
          {data.award !== undefined && <Text text={UNIT} weight="500" style={styles.unit} />}
        </View>
        {!!data.award_source && (
          <Text
            text={`来源：${data.award_source}`}
            size="14"
            weight="500"
            numberOfLines={1}
            style={styles.source}
          />
        )}
      </ImageBackground>
      <View style={styles.footer}>
        <ContinueButton onPress={modal.closeModal} />
      </View>
    </View>
  );
}

export const showRewardModal = (detail: AwardDetail): Close =>
  openModal('RewardModal', { data: detail });

/** Width of the sheet in the background image, without margins. */
const textWidth = 262 * rewardScale;

/**
 * The number may shrink and the unit may not, so a long number gives way within `textWidth`. The
 * footer is pulled up by 34 and padded by 24, so at scale 1 the button starts 10 above the lower
 * edge of the picture.
 */
const styles = StyleSheet.create({
  column: { width: 375 * rewardScale, alignItems: 'center', pointerEvents: 'box-none' },
  background: { width: 375 * rewardScale, height: 402 * rewardScale, alignItems: 'center' },
  credits: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
    gap: 8 * rewardScale,
    maxWidth: textWidth,
    marginTop: 200 * rewardScale,
  },
  award: { flexShrink: 1, color: '#FF3F3F', fontSize: 89, lineHeight: 96 },
  unit: {
    flexShrink: 0,
    color: '#FF3F3F',
    fontSize: 20,
    lineHeight: 20,
    marginBottom: 18 * rewardScale,
  },
  source: {
    maxWidth: textWidth,
    marginTop: 14 * rewardScale,
    color: colors.textMuted,
    textAlign: 'center',
  },
  footer: { marginTop: -34 * rewardScale, paddingTop: 24 * rewardScale, pointerEvents: 'box-none' },
});
