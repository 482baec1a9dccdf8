/*
 * Plays one sample video on a dark screen, with a back button above and the voice's card below.
 * Everything shown comes from the route's case; nothing is requested here. Without a video address
 * an empty message takes the player's place, and without voice details the card is left out.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { ListEmpty, PressableIcon, Screen } from '@/components';
import { VideoPlayer } from '@/media/player';
import { soundBus } from '@/media/sound';
import { goBack } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { $styles, colors, radius, spacing } from '@/theme';
import { AnchorContent } from './AnchorContent';

/**
 * The fallback to `{}` leaves all three fields undefined, so a missing case leads to the empty
 * message with a working back button instead of an exception.
 */
export function DubbingCasePreviewScreen({ route }: ScreenProps<'DubbingCasePreview'>) {
  // An action from the server may open the screen without a case.
  const { video_url, cover_url, voice_info } = route.params?.caseData ?? {};
  // Runs once on mount. The arrow function returns the trigger's result to React, so that must
  // stay either undefined or a cleanup function.
  useEffect(() => soundBus.trigger(), []);
  return (
    <Screen backgroundColor={colors.text} systemBarStyle="light" safeAreaEdges={['top', 'bottom']}>
      <PressableIcon
        icon="back_small"
        size={16}
        color={colors.white}
        hitSlop={8}
        accessibilityLabel="返回"
        containerStyle={styles.back}
        onPress={goBack}
      />
      {video_url ? (
        <VideoPlayer
          autoPlay
          source={{ uri: video_url }}
          poster={cover_url ? { uri: cover_url } : undefined}
          style={$styles.flex1}
        />
      ) : (
        <ListEmpty text="没有可播放的样例" />
      )}
      {voice_info && <AnchorContent isLight voiceInfo={voice_info} style={styles.voice} />}
    </Screen>
  );
}

const TRANSLUCENT_WHITE = 'rgba(255, 255, 255, 0.12)';

const styles = StyleSheet.create({
  back: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    margin: spacing.page,
    borderRadius: radius.$8,
    backgroundColor: TRANSLUCENT_WHITE,
  },
  voice: {
    height: 71,
    margin: spacing.page,
    paddingHorizontal: spacing.$12,
    borderRadius: radius.$16,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: TRANSLUCENT_WHITE,
    backgroundColor: TRANSLUCENT_WHITE,
  },
});
