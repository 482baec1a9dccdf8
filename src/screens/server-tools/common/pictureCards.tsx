/*
 * Shows the pictures of a tool page as cards: the photo to work on, the source for reference, and
 * a placeholder where a result is absent. All three share one box style, so that they look alike.
 * They hold no state; the caller passes the URI and reacts to the callbacks.
 */
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { Card, CloseCircle, Icon, Text } from '@/components';
import { toUri } from '@/media';
import { colors, radius, spacing } from '@/theme';
import { TitledCard } from './cards';

interface ChosenPhotoProps {
  /**
   * Empty as long as no photo is chosen. The box then shows `emptyText`, which is also its
   * accessibility label, and has no close button even if `onClear` is given.
   */
  uri: string;
  height: number;
  emptyText: string;
  disabled: boolean;
  onPick(): void;
  /** Adds a close button. */
  onClear?(): void;
}

/** The photo for a tool, or a button for choosing one. */
export const ChosenPhoto = ({
  uri,
  height,
  emptyText,
  disabled,
  onPick,
  onClear,
}: ChosenPhotoProps) => (
  <Card>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={uri ? '更换图片' : emptyText}
      disabled={disabled}
      style={[styles.box, { height }, !uri && styles.empty]}
      onPress={onPick}
    >
      {uri ? (
        <Image source={{ uri: toUri(uri) }} resizeMode="contain" style={StyleSheet.absoluteFill} />
      ) : (
        <>
          <Icon icon="image_1" size={44} color={colors.tint} />
          <Text text={emptyText} size="13" style={styles.text} />
        </>
      )}
    </Pressable>
    {!!uri && onClear && <CloseCircle scale={1.2} onPress={onClear} />}
  </Card>
);

/**
 * Renders nothing for a missing or empty `uri`, so callers can pass an optional value without a
 * check of their own.
 */
export const SourceReference = ({ uri }: { uri?: string }) =>
  !!uri && (
    <TitledCard title="原图参考">
      <Image
        source={{ uri: toUri(uri) }}
        resizeMode="contain"
        style={[styles.box, styles.reference]}
      />
    </TitledCard>
  );

/**
 * Takes the same height as the reference picture. `hasFailed` changes just the wording, from no
 * result yet to a picture that couldn't be loaded.
 */
export const NoResult = ({ hasFailed = false }) => (
  <View style={[styles.box, styles.reference]}>
    <Text text={hasFailed ? '无法加载图片' : '暂无结果图'} size="14" style={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$12,
    borderRadius: radius.$8,
    backgroundColor: colors.fill,
    overflow: 'hidden',
  },
  empty: { backgroundColor: colors.tintFill },
  reference: { height: 200 },
  text: { color: colors.textHint },
});
