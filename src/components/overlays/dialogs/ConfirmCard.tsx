/*
 * Builds the content of a confirmation dialog and decides when it closes. `confirm` closes at once
 * for a plain result, but waits for a promise and keeps the dialog open if that is rejected.
 * `isBusy` blocks the buttons and the close mark in the meantime.
 */
import { useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import type { ConfirmModalOptions } from '@/services/overlays';
import { CloseCircle } from '../../buttons/CloseCircle';
import { ConfirmButtons } from './ConfirmButtons';
import { ConfirmTexts } from './ConfirmTexts';
import { DialogCard } from './DialogCard';

export interface ConfirmCardProps extends ConfirmModalOptions {
  width: number;
  /** Scales all sizes, see `getModalLayout`. */
  scale?: number;
  /** Closes the dialog. May return a promise that resolves after the exit animation. */
  closeAction: () => unknown;
}

/** Scales a banner's size with the dialog. */
function scaleBanner(style: StyleProp<ImageStyle>, scale: number): ImageStyle {
  // Copies the flattened style, so that the caller's object is not changed. Only numbers are
  // scaled, e.g. a width of 200 becomes 160 at 0.8; percentages stay relative to the parent.
  const scaled = { ...StyleSheet.flatten(style) };
  if (typeof scaled.width === 'number') scaled.width *= scale;
  if (typeof scaled.height === 'number') scaled.height *= scale;
  return scaled;
}

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined)?.then === 'function';

/** Content of a confirmation dialog: a banner, texts and two buttons. */
export function ConfirmCard({ width, scale: s = 1, closeAction, ...options }: ConfirmCardProps) {
  const [isBusy, setBusy] = useState(false);
  // Without a banner, the title is the topmost content and needs side margins to stay clear of the
  // close mark.
  const meetsCloseMark = options.showCloseButton && !options.bannerImage;

  function confirm() {
    const outcome = options.onConfirm?.();
    if (!isPromise(outcome)) return closeAction();
    // Stays set until a promise from `closeAction` has settled too, so the buttons cannot be
    // tapped again during the exit animation.
    setBusy(true);
    // The caller shows the error; the dialog stays open for a retry.
    outcome.then(closeAction, () => {}).then(() => setBusy(false));
  }

  async function cancel() {
    // Closing comes first, so `onCancel` runs after the exit animation if `closeAction` returns a
    // promise for it.
    await closeAction();
    options.onCancel?.();
  }

  return (
    <DialogCard scale={s} style={{ width }}>
      {options.showCloseButton && (
        <CloseCircle
          scale={s}
          style={{ top: 16 * s, right: 20 * s }}
          onPress={() => !isBusy && closeAction()}
        />
      )}
      {options.bannerImage && (
        <Image
          source={options.bannerImage}
          resizeMode="contain"
          style={scaleBanner(options.bannerImageStyle, s)}
        />
      )}
      <View style={[styles.column, { gap: 24 * s }]}>
        <ConfirmTexts
          {...options}
          scale={s}
          titleStyle={[meetsCloseMark && { marginHorizontal: 24 * s }, options.titleStyle]}
        />
        {options.extra && <View style={styles.wide}>{options.extra}</View>}
        <ConfirmButtons
          {...options}
          scale={s}
          isBusy={isBusy}
          onCancelPress={cancel}
          onConfirmPress={confirm}
        />
      </View>
    </DialogCard>
  );
}

/**
 * `column` centres its children, so `wide` is needed to give `extra` the full width.
 */
const styles = StyleSheet.create({
  column: { alignSelf: 'stretch', alignItems: 'center' },
  wide: { alignSelf: 'stretch' },
});
