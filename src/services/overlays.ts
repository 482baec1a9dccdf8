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
  /** Milliseconds on screen; 2000 without it. */
  duration?: number;
  textColor?: string;
  /** Both together give the narrow strip under the status bar. */
  position?: 'center' | 'top';
  compact?: boolean;
}

export interface LoadingOptions {
  text?: string;
  type?: 'default' | 'primary' | 'danger';
  /** After how many milliseconds the user may stop waiting; never without it. */
  closableAfterMs?: number;
  onClosableDismiss?(): void;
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
  /** The dialog stays open while a returned promise is pending, and when it is rejected. */
  onConfirm?(): unknown;
  onCancel?(): void;
  cancelButtonText?: string;
  hideCancelButton?: boolean;
  showCloseButton?: boolean;
  extra?: ReactNode;
}

export interface UpdateModalOptions {
  title?: string;
  description?: string;
  confirmButtonText?: string;
  hideCloseButton?: boolean;
  /** The dialog closes only when this gives true. */
  onConfirm?(): boolean | Promise<boolean>;
}

/** Closes what was opened. */
export type Close = () => void;

/**
 * What the layer that draws provides. The app hands the kit's in when it starts; before that, and
 * in tests without a kit, nothing is shown.
 */
export interface Overlays {
  showToast(text: string, options?: ToastOptions): void;
  showLoading(options?: LoadingOptions): void;
  hideLoading(): void;
  showConfirmModal(options?: ConfirmModalOptions): Close;
  showUpdateModal(options: UpdateModalOptions): Close;
  /** A poster that the server recommends; opens once its picture has loaded. */
  showImageActivityModal(detail: unknown): Promise<Close | undefined>;
  /** Whether an answer of the server describes a dialog. */
  hasActivityModalField(envelope: unknown): boolean;
  /** Shows the first dialog that an answer describes; tells whether there was one. */
  interceptActivityModals(envelope: unknown): Promise<boolean>;
  /** Resolves as soon as no dialog is in its closing animation. */
  afterDialogsLeft(): Promise<void>;
}

const drawn: Overlays = {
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
  Object.assign(drawn, overlays);
};

const forward = <Name extends keyof Overlays>(name: Name) =>
  ((...args: never[]) => (drawn[name] as (...args: never[]) => unknown)(...args)) as Overlays[Name];

/** Tells something in passing. A new toast takes the place of the one that shows. */
export const showToast = forward('showToast');
/** Blocks the app with a busy sign until `hideLoading` has been called as often. */
export const showLoading = forward('showLoading');
export const hideLoading = forward('hideLoading');
export const showConfirmModal = forward('showConfirmModal');
export const showUpdateModal = forward('showUpdateModal');
export const showImageActivityModal = forward('showImageActivityModal');
export const hasActivityModalField = forward('hasActivityModalField');
export const interceptActivityModals = forward('interceptActivityModals');
export const afterDialogsLeft = forward('afterDialogsLeft');
