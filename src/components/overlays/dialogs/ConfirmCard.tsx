import { useState } from 'react';
import { Image, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { Gradient } from '@/platform/views';
import type { ConfirmModalOptions } from '@/services/overlays';
import { CloseCircle } from '../../CloseCircle';
import { ConfirmButtons } from './ConfirmButtons';
import { ConfirmTexts } from './ConfirmTexts';

export interface ConfirmCardProps extends ConfirmModalOptions {
  width: number;
  /** Multiplies the sizes of the design. */
  scale?: number;
  /** Takes the dialog away; a promise tells when it has gone. */
  closeAction: () => unknown;
}

const BACKGROUND = { colors: ['#D9E5FC', '#FEFEFF', '#FFFFFF'], locations: [0, 0.41, 1] };

/** A banner keeps its share of the dialog's width. */
function scaleBanner(style: StyleProp<ImageStyle>, scale: number): ImageStyle {
  const scaled = { ...StyleSheet.flatten(style) };
  if (typeof scaled.width === 'number') scaled.width *= scale;
  if (typeof scaled.height === 'number') scaled.height *= scale;
  return scaled;
}

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined)?.then === 'function';

/** The card of a confirmation: a banner, texts and two buttons. */
export function ConfirmCard({ width, scale: s = 1, closeAction, ...options }: ConfirmCardProps) {
  const [isBusy, setBusy] = useState(false);

  function confirm() {
    const outcome = options.onConfirm?.();
    if (!isPromise(outcome)) return closeAction();
    setBusy(true);
    // The caller tells of a failure; the dialog stays for another try.
    outcome.then(closeAction, () => {}).then(() => setBusy(false));
  }

  async function cancel() {
    await closeAction();
    options.onCancel?.();
  }

  return (
    <Gradient
      {...BACKGROUND}
      style={[
        styles.card,
        { width, gap: 10 * s, paddingHorizontal: 20 * s, borderRadius: 16 * s },
        { paddingTop: 16 * s, paddingBottom: 24 * s },
      ]}
    >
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
        <ConfirmTexts {...options} scale={s} />
        {options.extra && <View style={styles.wide}>{options.extra}</View>}
        <ConfirmButtons
          {...options}
          scale={s}
          isBusy={isBusy}
          onCancelPress={cancel}
          onConfirmPress={confirm}
        />
      </View>
    </Gradient>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', overflow: 'hidden' },
  column: { alignSelf: 'stretch', alignItems: 'center' },
  wide: { alignSelf: 'stretch' },
});
