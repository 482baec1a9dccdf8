/*
 * Shows the picture of a form in a large pressable card with a button below it. Both open the same
 * picker, which writes to the form, and the observed card then switches its texts and styles to
 * those for choosing again.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { WideButton } from '@/components';
import { colors, radius, spacing } from '@/theme';
import { ChosenImage, ImagePicker } from '../chosenImage';
import type { Generator } from '../Generator';

export const ImageCard = observer(({ generator, hint }: { generator: Generator; hint: string }) => {
  const [isPicking, setPicking] = useState(false);
  const { form, isBusy } = generator;
  // The old picture stays until the picker delivers a new one.
  const pick = () => setPicking(true);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={form.image ? '重新选择图片' : hint}
        disabled={isBusy}
        style={styles.card}
        onPress={pick}
      >
        <ChosenImage generator={generator} hint={hint} />
      </Pressable>
      <WideButton
        type={form.image ? 'default' : 'primary-linear-gradient'}
        text={form.image ? '重新选择' : '选择本地图片'}
        disabled={isBusy}
        style={[styles.button, !!form.image && styles.outlined]}
        onPress={pick}
      />
      <ImagePicker generator={generator} visible={isPicking} onClose={() => setPicking(false)} />
    </>
  );
});

/**
 * ChosenImage returns a fragment, so its icon and hint are laid out by the centring and gap of
 * this card.
 */
const styles = StyleSheet.create({
  card: {
    height: 195,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$8,
    borderRadius: radius.$12,
    backgroundColor: colors.white,
  },
  button: { height: 43 },
  outlined: { borderWidth: 1, borderColor: colors.border },
});
