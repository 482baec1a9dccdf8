/** The phone's haptic engine, where its shell offers one. */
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
