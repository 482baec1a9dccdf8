/*
 * Lets the user rate the recognition result and, after a bad rating, collects a reason.
 * Satisfaction holds the rating and opens the feedback sheet; the sheet sends the chosen reason
 * and then asks its parent to close it. The thanks dialog is rendered beside the sheet, not inside
 * it, and opens once the sheet has finished hiding.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card, Grid, ImageButton, Modal, Text, useAfterHiding } from '@/components';
import { showToast } from '@/services/overlays';
import { reportFailure } from '@/services/request';
import { $styles, colors, spacing } from '@/theme';
import {
  IMG_DUBBING_BAD_OFF,
  IMG_DUBBING_BAD_ON,
  IMG_DUBBING_GOOD_OFF,
  IMG_DUBBING_GOOD_ON,
} from '@/theme/pictures';
import { MainButton } from '../components/ActionRow';
import { BannerDialog, DialogButton, TALL_BANNER_SIZE } from '../components/BannerDialog';
import { DubbingSheet } from '../components/DubbingSheet';
import { ValueChip } from '../components/ValueChip';
import { submitRecognizeFeedback } from './api';
import { hostedPicture } from './pageDefaults';

/**
 * The label is also the value: it marks the selected chip, serves as its React key and is sent as
 * the reason. Entries must therefore be unique, and rewording one changes what is submitted.
 */
const feedbackTypes = ['识别不准确', '音色有区别', '识别速度慢', '其他'];

interface DialogProps {
  isVisible: boolean;
  onClose(): void;
}

const SuccessModal = ({ isVisible, onClose }: DialogProps) => (
  <Modal isVisible={isVisible} onBackdropPress={onClose}>
    <BannerDialog
      bannerImage={{ uri: hostedPicture('thanks.png') }}
      bannerImageStyle={TALL_BANNER_SIZE}
      title="提交成功"
      description={'感谢您的反馈，我们会进一步完善\n识别结果，不断优化使用体验'}
      onClose={onClose}
    >
      <DialogButton text="我知道了" onPress={onClose} />
    </BannerDialog>
  </Modal>
);

function FeedbackSheet({ isVisible, onClose }: DialogProps) {
  const [type, setType] = useState('');
  const [isSending, setSending] = useState(false);
  const [isThanking, setThanking] = useState(false);
  const afterHiding = useAfterHiding();

  async function submit() {
    // Without a chosen type nothing is sent and the sheet stays open.
    if (!type) return showToast('请选择反馈类型');
    // Disables the button while the request runs, so that a second tap does not send the same
    // feedback again.
    setSending(true);
    try {
      await submitRecognizeFeedback(type);
      // Hands the next step to the sheet's onModalHide instead of opening the thanks at once, so
      // the two dialogs do not overlap. It has to be remembered before onClose starts the hiding.
      afterHiding.remember(() => setThanking(true));
      onClose();
    } catch (error) {
      // A failed request skips onClose, so the sheet stays open with its selection and the user
      // can try again.
      reportFailure(error);
    } finally {
      setSending(false);
    }
  }

  return (
    <>
      <DubbingSheet
        title="反馈"
        isVisible={isVisible}
        onClose={onClose}
        onModalHide={afterHiding.run}
      >
        <Card>
          <View style={$styles.row}>
            <Text text="选择反馈类型" size="14" weight="500" />
            <Text text="*" size="14" style={styles.required} />
          </View>
          <Grid columns={2} gap={10}>
            {feedbackTypes.map((name) => (
              <ValueChip
                key={name}
                label={name}
                isSelected={name === type}
                onPress={() => setType(name)}
              />
            ))}
          </Grid>
        </Card>
        <MainButton text="提交反馈" disabled={isSending} onPress={submit} />
      </DubbingSheet>
      <SuccessModal isVisible={isThanking} onClose={() => setThanking(false)} />
    </>
  );
}

/**
 * The hitSlop adds 8 on each side, so a 20 by 20 picture reacts to touches in an area of 36 by 36.
 */
const thumb = { width: 20, height: 20, hitSlop: 8 };

/** Asks for a rating of the matches. Only the reason for a bad rating is sent. */
export function Satisfaction() {
  const [rating, setRating] = useState<'good' | 'bad'>();
  const [isAsking, setAsking] = useState(false);

  function rate(given: 'good' | 'bad') {
    // A second tap on the same thumb takes the rating back, without a toast or the sheet.
    if (given === rating) return setRating(undefined);
    // The rating is set before the sheet opens and does not depend on it: closing the sheet
    // without sending leaves the bad thumb lit.
    setRating(given);
    if (given === 'good') showToast('感谢您的反馈', { type: 'success' });
    else setAsking(true);
  }

  return (
    <View style={styles.row}>
      <Text text="您对当前提供的结果满意吗？" size="12" style={styles.question} />
      <ImageButton
        {...thumb}
        source={rating === 'good' ? IMG_DUBBING_GOOD_ON : IMG_DUBBING_GOOD_OFF}
        accessibilityLabel="满意"
        onPress={() => rate('good')}
      />
      <ImageButton
        {...thumb}
        source={rating === 'bad' ? IMG_DUBBING_BAD_ON : IMG_DUBBING_BAD_OFF}
        accessibilityLabel="不满意"
        onPress={() => rate('bad')}
      />
      <FeedbackSheet isVisible={isAsking} onClose={() => setAsking(false)} />
    </View>
  );
}

/**
 * The negative top margin of the row equals its top border, so the dividing line adds no height to
 * the layout.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$20,
    marginTop: -StyleSheet.hairlineWidth,
    padding: spacing.$14,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
  },
  question: { flex: 1, color: colors.textDim },
  required: { color: colors.error },
});
