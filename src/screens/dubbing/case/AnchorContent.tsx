/*
 * Shows a voice with its avatar, name and description beside a picture button that passes it to
 * `dubWithVoice`. The avatar gets a copy of the voice without the head tag icon, so the caller's
 * object stays unchanged. One flag switches the texts and the button to their look on dark
 * backgrounds.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ImageButton, Text } from '@/components';
import { colors, spacing } from '@/theme';
import { IMG_DUBBING_CASE_CREATE_BUTTON } from '@/theme/pictures';
import { AnchorAvatar } from '../components/avatars';
import type { VoiceInfo } from '../model/types';
import { dubWithVoice } from '../workspace/handOver';

interface Props {
  /**
   * If it is missing, the row and its button still appear, and a press passes undefined on.
   */
  voiceInfo?: VoiceInfo;
  /** For a dark background. */
  isLight?: boolean;
  /**
   * Comes after the row's own styles and can override them.
   */
  style?: StyleProp<ViewStyle>;
}

/** The voice of a case, with a button for dubbing with it. */
export const AnchorContent = ({ voiceInfo: voice, isLight, style }: Props) => (
  <View style={[styles.row, style]}>
    <View style={[styles.row, styles.voice, isLight && styles.faded]}>
      <AnchorAvatar data={voice && { ...voice, voice_head_tag_icon: undefined }} size={37} />
      <View style={styles.voice}>
        <Text
          text={voice?.voice_name}
          size="15"
          weight="500"
          numberOfLines={1}
          style={isLight && styles.light}
        />
        <Text
          text={voice?.voice_des}
          size="11"
          numberOfLines={1}
          style={isLight ? styles.light : styles.dim}
        />
      </View>
    </View>
    <ImageButton
      source={IMG_DUBBING_CASE_CREATE_BUTTON}
      accessibilityLabel="用 TA 配音"
      width={110}
      height={38}
      style={isLight && styles.face}
      onPress={() => dubWithVoice(voice)}
    />
  </View>
);

/**
 * `voice` takes the width that the button leaves, so long texts are cut off instead of pushing it
 * out. The radius of `face` is half the button's height of 38, which rounds its ends fully.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8 },
  voice: { flex: 1 },
  faded: { opacity: 0.8 },
  light: { color: colors.white },
  dim: { color: colors.textDim },
  face: { borderRadius: 19, backgroundColor: colors.white },
});
