/*
 * Lays out an avatar, a column of text lines and an optional accessory in one row. The emotion is
 * looked up from the voice by id, and the name, emotion tag and rates come from the props, so
 * nothing is kept between renders. Callers extend it through `children`, below the rates, and
 * `accessory`, after the column.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DubbingSettings } from '../model/settings';
import type { VoiceInfo } from '../model/types';
import { findEmotion } from '../model/voices';
import { AnchorAvatar } from './avatars';
import { EmotionTag } from './EmotionTag';
import { ScaledText, scaled } from './pageScale';
import { RatesChip } from './RatesChip';

interface Props {
  voice: VoiceInfo | undefined;
  emotionId: string | undefined;
  /**
   * The chip needs both speed and volume, and pitch may be missing. They are compared with
   * `undefined`, so a rate of 0 is still shown.
   */
  rates: Partial<DubbingSettings> | undefined;
  /** Additional lines. */
  children?: ReactNode;
  /** Shown at the right end. */
  accessory?: ReactNode;
}

/** The voice of a script or result, with its emotion and rates. Unknown values are left out. */
export function VoiceSummary({ voice, emotionId, rates, children, accessory }: Props) {
  const emotion = findEmotion(voice, emotionId);
  return (
    <View style={styles.summary}>
      <AnchorAvatar data={voice} size={scaled(71)} tagHeight={scaled(20)} tagBottom={scaled(-8)} />
      <View style={styles.lines}>
        <View style={styles.line}>
          <ScaledText
            text={voice?.voice_name}
            size={16}
            weight="500"
            numberOfLines={1}
            style={styles.name}
          />
          {!!emotion?.emotion_title && (
            <EmotionTag icon={emotion.emotion_icon} title={emotion.emotion_title} />
          )}
        </View>
        {rates?.speed_rate !== undefined && rates.volume_rate !== undefined && (
          <RatesChip speed={rates.speed_rate} volume={rates.volume_rate} pitch={rates.pitch_rate} />
        )}
        {children}
      </View>
      {accessory}
    </View>
  );
}

/**
 * The column takes the remaining width and the name may shrink, so a long name is cut off instead
 * of pushing out the emotion tag.
 */
const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: scaled(8) },
  lines: { flex: 1, gap: scaled(4) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaled(4) },
  name: { flexShrink: 1 },
});
