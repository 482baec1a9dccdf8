import type { ReactNode } from 'react';
import type {
  ImageSourcePropType,
  ImageStyle,
  StyleProp,
  TextStyle,
  ViewStyle,
} from 'react-native';

export interface ToastOptions {
  type?: 'info' | 'success' | 'error';
  /** Milliseconds on screen; 2000 by default. */
  duration?: number;
  textColor?: string;
  /** `position: 'top'` with `compact` makes the narrow strip under the status bar. */
  position?: 'center' | 'top';
  compact?: boolean;
}

export interface LoadingOptions {
  text?: string;
  type?: 'default' | 'primary' | 'danger';
  /** Milliseconds until the user may dismiss the overlay; without it he cannot. */
  closableAfterMs?: number;
  onClosableDismiss?(): void;
  /** The caller hides it in any case, so it stays even if the work takes minutes. */
  hasNoTimeout?: boolean;
}

export interface ConfirmModalOptions {
  type?: 'default' | 'danger';
  bannerImage?: ImageSourcePropType;
  bannerImageStyle?: StyleProp<ImageStyle>;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  description?: string;
  descriptionStyle?: StyleProp<TextStyle>;
  tipText?: string;
  confirmButtonText?: string;
  confirmButtonStyle?: StyleProp<ViewStyle>;
  confirmButtonTextStyle?: StyleProp<TextStyle>;
  /** The dialog stays open while the returned promise is pending, and if it rejects. */
  onConfirm?(): unknown;
  onCancel?(): void;
  /** Called after the exit animation, whatever closed the dialog. */
  onClose?(): void;
  cancelButtonText?: string;
  hideCancelButton?: boolean;
  showCloseButton?: boolean;
  /** Keeps it open when the screen below is closed, because it is about something else. */
  outlivesScreen?: boolean;
  extra?: ReactNode;
}

export interface UpdateModalOptions {
  title?: string;
  description?: string;
  confirmButtonText?: string;
  hideCloseButton?: boolean;
  /** The dialog closes only if this returns true. */
  onConfirm?(): boolean | Promise<boolean>;
}

/** Closes the dialog that was opened. */
export type Close = () => void;

/**
 * The functions that render overlays. The components register theirs at the app's start; until
 * then, and in tests without them, nothing is shown.
 */
export interface Overlays {
  showToast(text: string, options?: ToastOptions): void;
  showLoading(options?: LoadingOptions): void;
  hideLoading(): void;
  showConfirmModal(options?: ConfirmModalOptions): Close;
  showUpdateModal(options: UpdateModalOptions): Close;
  /** Shows a poster that the server recommends, once its picture has loaded. */
  showImageActivityModal(detail: unknown): Promise<Close | undefined>;
  /** Whether a server response describes a dialog. */
  hasActivityModalField(envelope: unknown): boolean;
  /** Shows the first dialog that a server response describes; resolves whether there was one. */
  interceptActivityModals(envelope: unknown): Promise<boolean>;
  /** Resolves once no dialog is playing its closing animation. */
  afterDialogsLeft(): Promise<void>;
}

const registered: Overlays = {
  showToast: () => {},
  showLoading: () => {},
  hideLoading: () => {},
  showConfirmModal: () => () => {},
  showUpdateModal: () => () => {},
  showImageActivityModal: async () => undefined,
  hasActivityModalField: () => false,
  interceptActivityModals: async () => false,
  afterDialogsLeft: async () => {},
};

export const drawOverlaysWith = (overlays: Partial<Overlays>): void => {
  Object.assign(registered, overlays);
};

const forward = <Name extends keyof Overlays>(name: Name) =>
  ((...args: never[]) =>
    (registered[name] as (...args: never[]) => unknown)(...args)) as Overlays[Name];

/** Shows a short message; a new toast replaces the current one. */
export const showToast = forward('showToast');
/** Blocks the app with a spinner until `hideLoading` has been called as many times. */
export const showLoading = forward('showLoading');
export const hideLoading = forward('hideLoading');

const LONG_WORK_MS = 50_000;

/**
 * Shows the loading overlay for as long as the work takes. After a while the user can close it; the
 * work then goes on.
 */
export async function whileLoading<T>(
  options: Pick<LoadingOptions, 'text' | 'type'>,
  work: () => Promise<T>,
): Promise<T> {
  let isShown = true;
  showLoading({
    ...options,
    hasNoTimeout: true,
    closableAfterMs: LONG_WORK_MS,
    onClosableDismiss: () => {
      isShown = false;
    },
  });
  try {
    return await work();
  } finally {
    if (isShown) hideLoading();
  }
}

export const showConfirmModal = forward('showConfirmModal');
export const showUpdateModal = forward('showUpdateModal');
export const showImageActivityModal = forward('showImageActivityModal');
export const hasActivityModalField = forward('hasActivityModalField');
export const interceptActivityModals = forward('interceptActivityModals');
export const afterDialogsLeft = forward('afterDialogsLeft');
