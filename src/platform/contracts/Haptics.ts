/** The phone's haptic engine; missing if the native app does not provide one. */
export interface Haptics {
  trigger(
    feedback: HapticFeedback,
    options: { enableVibrateFallback: boolean; ignoreAndroidSystemSettings: boolean },
  ): void;
}

export type HapticFeedback =
  | 'impactLight'
  | 'impactMedium'
  | 'impactHeavy'
  | 'notificationSuccess'
  | 'notificationWarning'
  | 'notificationError'
  | 'selection';
