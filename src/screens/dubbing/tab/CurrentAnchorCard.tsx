/*
 * Summarises the selected voice at the top of the dubbing page and leads to the places where it
 * can be changed. The avatar and the change button open the list of voices, the emotion and the
 * rates open the settings sheet, and the plus icon asks the store to add a template. Everything is
 * read from the shared store, so a voice, emotion or rate set elsewhere appears here without any
 * props from the page.
 */
import { observer } from 'mobx-react-lite';
import { Image, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Button, Divider, ImageButton, PressableIcon, Text } from '@/components';
import { navigate } from '@/services/navigation';
import { $styles, colors, scale, spacing } from '@/theme';
import {
  IMG_DUBBING_AI_SELECT_ANCHOR_BUTTON,
  IMG_DUBBING_CURRENT_ANCHOR_BG,
} from '@/theme/pictures';
import { AnchorAvatarClone, AnchorAvatarSystem } from '../components/avatars';
import { EmotionTag } from '../components/EmotionTag';
import { RatesChip } from '../components/RatesChip';
import type { VoiceInfo } from '../model/types';
import { isClone } from '../model/voices';
import { DubbingContentController } from '../workspace/DubbingContentController';

/**
 * Slightly larger than the minimum height of the card, 72 * scale, so the avatar can stand out
 * above and below it.
 */
const AVATAR_SIZE = 74 * scale;

const openVoices = () => navigate('DubbingAnchor');

/**
 * A cloned voice and a "peiyin" voice get different avatar components, because their tags are laid
 * out differently. The touchable area around them is the same.
 */
const Avatar = ({ voice }: { voice: VoiceInfo }) => (
  <TouchableOpacity accessibilityLabel="主播头像" style={styles.avatar} onPress={openVoices}>
    {isClone(voice) && (
      <AnchorAvatarClone data={voice} size={AVATAR_SIZE} tagStyle={styles.cloneTag} />
    )}
    {voice.voice_type === 'peiyin' && (
      <AnchorAvatarSystem data={voice} size={AVATAR_SIZE} tagHeight={21} tagBottom={-8} />
    )}
  </TouchableOpacity>
);

/**
 * Name and clone check come from the prop, but emotion and rates from the store, since they are
 * the user's choice and not part of the voice. Cloned voices may use two lines for the name,
 * others one.
 */
const CurrentVoice = observer(({ voice }: { voice: VoiceInfo }) => {
  const store = DubbingContentController.shared();
  const { selectedEmotion: emotion, settings } = store.voice;
  // Only sets the flag. The sheet itself is mounted by the screen, outside this card.
  const openSettings = () => store.setSettingsModalVisible(true);
  return (
    <View style={styles.summary}>
      <View style={styles.row}>
        <Text
          text={voice.voice_name}
          weight="700"
          numberOfLines={isClone(voice) ? 2 : 1}
          style={styles.name}
        />
        {emotion && (
          <TouchableOpacity onPress={openSettings}>
            <EmotionTag icon={emotion.emotion_icon} title={emotion.emotion_title} />
          </TouchableOpacity>
        )}
      </View>
      <View style={[styles.row, styles.wrapping]}>
        <TouchableOpacity style={styles.rates} onPress={openSettings}>
          <RatesChip speed={settings.speed_rate} volume={settings.volume_rate} />
        </TouchableOpacity>
        <Divider vertical margin={2} />
        <PressableIcon
          icon="plus_3"
          size={16}
          hitSlop={8}
          accessibilityLabel="保存为模板"
          onPress={() => store.didAddTemplateButtonClicked()}
        />
      </View>
    </View>
  );
});

/** Shows the selected voice. Without one, only the button for choosing it. */
export const CurrentAnchorCard = observer(() => {
  // Reading the voice inside the observer makes the card switch between its two forms. Without a
  // voice an empty flexible view takes the place of the summary, which keeps the change button at
  // the right edge.
  const voice = DubbingContentController.shared().voice.selectedAnchor;
  // The avatar comes after the card on purpose: later siblings are drawn on top, and it overlaps
  // the left edge of the card.
  return (
    <View style={styles.frame}>
      <View style={[styles.row, styles.card]}>
        <Image source={IMG_DUBBING_CURRENT_ANCHOR_BG} resizeMode="stretch" style={styles.ground} />
        {voice ? <CurrentVoice voice={voice} /> : <View style={$styles.flex1} />}
        {voice && (
          <ImageButton
            source={IMG_DUBBING_AI_SELECT_ANCHOR_BUTTON}
            accessibilityLabel="AI选主播"
            width={32}
            height={32}
            onPress={() => navigate('DubbingRecognize', { tab: 1 })}
          />
        )}
        <Button
          type="primary-linear-gradient"
          text="更换"
          gap={2}
          textProps={{ size: '14', weight: '500' }}
          rightIconProps={{ icon: 'triangle_black', size: 12, color: colors.white }}
          style={styles.change}
          onPress={openVoices}
        />
      </View>
      {voice && <Avatar voice={voice} />}
    </View>
  );
});

/**
 * The avatar is positioned absolutely without a top, so the centring of the frame places it
 * vertically. The left padding of the card makes room for it. The clone tag keeps a ratio of 61 to
 * 24, which gives a height of about 21.2 for a width of 54.
 */
const styles = StyleSheet.create({
  frame: { justifyContent: 'center', marginVertical: spacing.$6, marginHorizontal: spacing.page },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$4 },
  wrapping: { flexWrap: 'wrap' },
  card: {
    // The rest is 346 points wide in the design.
    marginLeft: 29 * scale - 2 * spacing.page,
    minHeight: 72 * scale,
    paddingLeft: 73 * scale,
    paddingRight: spacing.$10,
    paddingVertical: spacing.$6,
  },
  ground: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  avatar: { position: 'absolute', left: 0 },
  cloneTag: { width: 54, height: (54 * 24) / 61, bottom: -8 },
  summary: { flex: 1, gap: spacing.$6 },
  name: { flexShrink: 1 },
  rates: { maxWidth: '100%' },
  change: { height: 32, paddingHorizontal: spacing.$10, borderRadius: 16 },
});
