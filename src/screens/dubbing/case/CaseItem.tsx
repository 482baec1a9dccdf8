/*
 * Draws one sample video as a card: title, optional description, a tappable cover and the voice's
 * `AnchorContent` below it. The cover stacks its layers in source order: the image first, then the
 * play icon and the badges for duration and likes. Optional parts are guarded with `!!`, so an
 * empty string or a zero renders nothing instead of ending up as a bare value inside a `View`,
 * which React Native rejects. A tap runs the caller's handler or, without one, opens the preview.
 */
import {
  Image,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import { Icon, Text } from '@/components';
import { formatCount, formatDuration } from '@/services/formatters';
import { navigate } from '@/services/navigation';
import { colors, radius, scale, spacing } from '@/theme';
import { AnchorContent } from './AnchorContent';
import type { DubbingCaseInfo } from './api';

interface Props {
  data: DubbingCaseInfo;
  /** Tap on the cover. Opens the case's preview by default. */
  onPress?(): void;
  style?: StyleProp<ViewStyle>;
}

const Label = ({ text }: { text: string }) => (
  <Text text={text} size="11" weight="500" style={styles.label} />
);

/**
 * `style` is merged after `styles.card`, so a caller can override single properties, as the list
 * screen does with the background. A missing like count is shown as zero, whereas a missing or
 * zero duration hides its badge.
 */
export function CaseItem({ data, onPress, style }: Props) {
  // Passes the whole case as the route parameter, because a case has no id by which the preview
  // could load it.
  const openPreview = () => navigate('DubbingCasePreview', { caseData: data });
  return (
    <View style={[styles.card, style]}>
      <Text text={data.title} size="15" weight="500" />
      {!!data.des && <Text text={data.des} size="11" style={styles.description} />}
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={`播放${data.title ?? ''}`}
        activeOpacity={0.8}
        style={styles.cover}
        onPress={onPress ?? openPreview}
      >
        {!!data.cover_url && (
          <Image source={{ uri: data.cover_url }} style={StyleSheet.absoluteFill} />
        )}
        <Icon icon="play_3" size={24} color={colors.white} containerStyle={styles.play} />
        {!!data.duration && (
          <View style={[styles.corner, { left: spacing.$8 }]}>
            <Label text={formatDuration(data.duration)} />
          </View>
        )}
        <View style={[styles.corner, { right: spacing.$8 }]}>
          <Icon icon="like_1" size={12} color={colors.white} />
          <Label text={formatCount(data.like_count ?? 0)} />
        </View>
      </TouchableOpacity>
      <AnchorContent voiceInfo={data.voice_info} />
    </View>
  );
}

/**
 * `as const` keeps the literal types. Widened to `string`, the values would not fit the style
 * types where they are spread.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * `overflow: 'hidden'` on the cover clips the absolutely positioned image to the rounded corners.
 * Both badges share `corner` and get their `left` or `right` inline.
 */
const styles = StyleSheet.create({
  card: {
    gap: spacing.$6,
    padding: spacing.$12,
    borderRadius: radius.$14,
    backgroundColor: colors.fill,
  },
  description: { color: colors.textDim },
  cover: {
    ...centred,
    height: 168 * scale,
    marginVertical: spacing.$4,
    borderRadius: radius.$10,
    overflow: 'hidden',
    backgroundColor: colors.videoBackground,
  },
  play: { ...centred, width: 42, height: 42, borderRadius: 21, backgroundColor: colors.scrim },
  corner: {
    ...centred,
    position: 'absolute',
    bottom: spacing.$8,
    flexDirection: 'row',
    gap: spacing.$2,
    paddingHorizontal: spacing.$6,
    borderRadius: radius.$8,
    backgroundColor: colors.scrim,
  },
  label: { color: colors.white },
});
