/*
 * Renders the rows of the clone and template tabs, which can be swiped to edit or delete. Both
 * wrap their content in one shared row that supplies the swipe actions. Pressing a row chooses its
 * voice or template for the editor, while editing and deleting go to the `edits` object of the
 * shared controller. That object also holds the count of saved edits, which the shared row passes
 * on as the signal to close.
 */
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type RowProps, Text } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { AnchorAvatar, AnchorAvatarClone } from '../components/avatars';
import { EmotionTag } from '../components/EmotionTag';
import { RatesChip } from '../components/RatesChip';
import { SampleButton } from '../components/SampleButton';
import { SwipeRow } from '../components/SwipeRow';
import type { AnchorListItem, VoiceTemplate } from '../model/anchors';
import { defaultSettings } from '../model/settings';
import { findEmotion, isClone } from '../model/voices';
import { chooseListedVoice, chooseTemplate } from './choose';
import { DubbingAnchorController } from './DubbingAnchorController';

interface EditableProps {
  onPress(): void;
  onEdit(): void;
  onDelete(): void;
  children: ReactNode;
}

/**
 * Has to be an observer, because it reads `savedCount` itself: a saved edit must reach `closesOn`
 * even if the parent doesn't render again.
 */
const EditableRow = observer(({ onPress, onEdit, onDelete, children }: EditableProps) => (
  <SwipeRow
    onPress={onPress}
    closesOn={DubbingAnchorController.shared().edits.savedCount}
    actions={[
      { text: '编辑', type: 'primary', onPress: onEdit },
      { text: '删除', type: 'danger', onPress: onDelete },
    ]}
  >
    <View style={styles.row}>{children}</View>
  </SwipeRow>
));

export function AnchorItemClone({ item }: RowProps<AnchorListItem>) {
  const { edits } = DubbingAnchorController.shared();
  const voice = item.voice_info;
  // Shared by the row and its button, so both do the same. Wrapping the call also keeps arguments
  // of the press handler from arriving as the emotion.
  const choose = () => chooseListedVoice(item);
  return (
    <EditableRow
      onPress={choose}
      onEdit={() => edits.didCloneAnchorEditButtonClicked(voice)}
      onDelete={() => edits.didCloneAnchorDeleteButtonClicked(voice)}
    >
      <AnchorAvatarClone data={voice} size={54} />
      <View style={styles.texts}>
        <Text text={voice.voice_name} weight="500" numberOfLines={2} />
        <Text text={voice.voice_des} size="11" numberOfLines={1} style={styles.dim} />
      </View>
      <Button
        type="secondary"
        text="去配音"
        gap={0}
        textProps={{ size: '13', weight: '500' }}
        rightIconProps={{ icon: 'triangle_black', size: 12, color: colors.tint }}
        style={styles.use}
        onPress={choose}
      />
    </EditableRow>
  );
}

/**
 * The voice of a template may be missing. The row still appears with its swipe actions, so the
 * template can be deleted, but pressing it only shows the error from `chooseTemplate`.
 */
export function AnchorItemTemplate({ item }: RowProps<VoiceTemplate>) {
  const { edits } = DubbingAnchorController.shared();
  // Later spreads win, so the template's own rates replace the defaults. For example, a template
  // without the key `speed_rate` shows the default speed next to its own volume and pitch.
  const {
    voice_info: voice,
    speed_rate,
    volume_rate,
    pitch_rate,
  } = { ...defaultSettings, ...item };
  // The tag and the sample button both depend on this, so a template without a matching emotion
  // shows neither. The sample is the one of the emotion, not of the voice in general.
  const emotion = findEmotion(voice, item.emotion_id);
  return (
    <EditableRow
      onPress={() => chooseTemplate(item)}
      onEdit={() => edits.didTemplateAnchorEditButtonClicked(item)}
      onDelete={() => edits.didTemplateAnchorDeleteButtonClicked(item)}
    >
      {isClone(voice) && <AnchorAvatarClone data={voice} size={54} />}
      {voice?.voice_type === 'peiyin' && <AnchorAvatar data={voice} size={54} tagHeight={16} />}
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text text={voice?.voice_name} weight="500" numberOfLines={1} style={styles.name} />
          {emotion && <EmotionTag icon={emotion.emotion_icon} title={emotion.emotion_title} />}
          {emotion && (
            <View style={styles.sample}>
              <SampleButton name={voice?.voice_name} uri={emotion.demo_url} />
            </View>
          )}
        </View>
        <RatesChip speed={speed_rate} volume={volume_rate} pitch={pitch_rate} />
      </View>
    </EditableRow>
  );
}

/**
 * In the first line of a template, the name may shrink, so a long one is cut off and leaves room
 * for the emotion tag. The automatic left margin pushes the sample button to the far end.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.$10,
    paddingHorizontal: spacing.$12,
    paddingVertical: spacing.$16,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    backgroundColor: colors.white,
  },
  texts: { flex: 1, gap: spacing.$4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.$2 },
  name: { flexShrink: 1 },
  dim: { color: colors.textDim },
  sample: { marginLeft: 'auto' },
  use: { height: 32, paddingLeft: spacing.$12, paddingRight: spacing.$8, borderRadius: radius.$16 },
});
