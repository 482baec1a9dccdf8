/*
 * A voice card has two separate press areas: the text reports the chosen anchor to the parent,
 * while the avatar plays or stops its sample. The sound hook's state selects the overlay on the
 * avatar: a spinner, a pulsing speaker or a play icon.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { ActivityIndicator, Animated, StyleSheet, TouchableOpacity, View } from 'react-native';
import { Icon, RemoteImage, Text, usePulse } from '@/components';
import { useSound } from '@/media/sound';
import type { AnchorListItem } from '@/screens/dubbing';
import { colors, radius } from '@/theme';

function PulsingSpeaker() {
  const scale = usePulse(480)(1, 1.2);
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Icon icon="voice_8" size={16} color={colors.white} />
    </Animated.View>
  );
}

interface Props {
  /**
   * Must be a six-digit hex color, because two alpha digits are appended for the background:
   * '#3D8AFF' becomes '#3D8AFF24', where hex 24 is 36 of 255, about 14% opacity.
   */
  color: string;
  anchor: AnchorListItem;
  onPress(anchor: AnchorListItem): void;
}

export function AnchorItem({ color, anchor, onPress }: Props) {
  // The focus effect below returns stop as its cleanup, which runs on blur and on unmount. The
  // empty dependency list keeps the callback stable; a new one on each render would run the
  // cleanup and cut off the sample as soon as the state changes. It also means the stop of the
  // first render is the one used.
  const { loading, isPlaying, play, stop } = useSound();
  // Stop the sample when another screen opens.
  useFocusEffect(useCallback(() => stop, []));
  const { voice_name, voice_avatar } = anchor.voice_info;
  return (
    <View style={[styles.card, { backgroundColor: `${color}24` }]}>
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={0.8}
        style={styles.texts}
        onPress={() => onPress(anchor)}
      >
        <Text text={voice_name} size="12" weight="700" numberOfLines={1} style={{ color }} />
        <View style={styles.same}>
          <Text text="配同款" size="10" style={{ color }} />
          <Icon icon="arrow_blue" size={8} color={color} />
        </View>
      </TouchableOpacity>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={`${isPlaying ? '停止' : '试听'}${voice_name}`}
        activeOpacity={0.8}
        style={styles.avatar}
        onPress={() => (isPlaying ? stop() : play({ uri: anchor.demo_url ?? '' }))}
      >
        <RemoteImage uri={voice_avatar} style={StyleSheet.absoluteFill} />
        <View style={[styles.overlay, (loading || isPlaying) && styles.dark]}>
          {loading && <ActivityIndicator size="small" color={colors.white} />}
          {isPlaying && <PulsingSpeaker />}
          {!loading && !isPlaying && <Icon icon="play_3" size={16} color={colors.white} />}
        </View>
      </TouchableOpacity>
    </View>
  );
}

/**
 * The avatar ends at 5 + 40 = 45, and the text's top padding of 46 starts it just below. The
 * avatar is positioned over the text's press area and rendered after it, so it receives its own
 * presses.
 */
const styles = StyleSheet.create({
  card: { width: 77, borderRadius: radius.$10 },
  // Below the avatar, but pressable around it as well.
  texts: { minHeight: 80, alignItems: 'center', paddingTop: 46, paddingHorizontal: 4 },
  same: { flexDirection: 'row', alignItems: 'center', gap: 2, opacity: 0.6 },
  avatar: {
    position: 'absolute',
    top: 5,
    alignSelf: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    borderWidth: 1.5,
    borderColor: colors.white,
    overflow: 'hidden',
  },
  overlay: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.palette.overlay20,
  },
  dark: { backgroundColor: '#43434375' },
});
