/*
 * Turns an app-level haptic type into feedback of the native engine, or into a plain vibration
 * where that engine is missing. The exported shortcuts all go through triggerHaptic, which fills
 * in the options, maps the type and starts play without waiting for it.
 */
import { Vibration } from 'react-native';
import type { HapticFeedback } from '@/platform/contracts/Haptics';
import { module } from '@/platform/module';
import { quietly } from './quietly';

export const HapticType = {
  Light: 'light',
  Medium: 'medium',
  Heavy: 'heavy',
  Success: 'success',
  Warning: 'warning',
  Error: 'error',
  Selection: 'selection',
  ShortVibrate: 'shortVibrate',
  LongVibrate: 'longVibrate',
} as const;
export type HapticType = (typeof HapticType)[keyof typeof HapticType];

export interface HapticOptions {
  enableHaptics?: boolean;
  /** Vibrate where the phone has no haptic engine. */
  enableVibrateFallback?: boolean;
  ignoreAndroidSystemSettings?: boolean;
}

/**
 * Several types may share one effect: shortVibrate feels like light, and longVibrate like heavy.
 */
const feedbacks: Record<HapticType, HapticFeedback> = {
  light: 'impactLight',
  medium: 'impactMedium',
  heavy: 'impactHeavy',
  success: 'notificationSuccess',
  warning: 'notificationWarning',
  error: 'notificationError',
  selection: 'selection',
  shortVibrate: 'impactLight',
  longVibrate: 'impactHeavy',
};

/** Milliseconds of plain vibration that replace each haptic effect. */
const vibrations: Record<HapticFeedback, number> = {
  impactLight: 10,
  impactMedium: 20,
  impactHeavy: 40,
  notificationSuccess: 20,
  notificationWarning: 30,
  notificationError: 40,
  selection: 5,
};

const engine = module('Haptics');

async function play(
  feedback: HapticFeedback,
  vibrate: boolean,
  ignoreSystem: boolean,
): Promise<void> {
  // With an engine, the fallback flag is handed on for it to apply. Without one, the flag decides
  // here: an error then vibrates for 40 ms, and ignoreSystem has no effect.
  if (engine?.trigger) {
    const options = { enableVibrateFallback: vibrate, ignoreAndroidSystemSettings: ignoreSystem };
    await engine.trigger(feedback, options);
  } else if (vibrate) Vibration.vibrate(vibrations[feedback]);
}

export function triggerHaptic(type: HapticType = 'light', options: HapticOptions = {}): void {
  const {
    enableHaptics = true,
    enableVibrateFallback = true,
    ignoreAndroidSystemSettings = false,
  } = options;
  if (!enableHaptics) return;
  // Checks own keys, so an unknown string at run time, even "toString", gives the light impact
  // instead of an inherited member.
  const feedback = Object.hasOwn(feedbacks, type) ? feedbacks[type] : 'impactLight';
  // Callers get no promise, so they cannot tell when or whether the feedback was played.
  quietly(play(feedback, enableVibrateFallback, ignoreAndroidSystemSettings));
}

/**
 * Binds the type and leaves the options to each call.
 */
const haptic = (type: HapticType) => (options?: HapticOptions) => triggerHaptic(type, options);

export const hapticLight = haptic('light');
export const hapticMedium = haptic('medium');
export const hapticHeavy = haptic('heavy');
export const hapticSuccess = haptic('success');
export const hapticWarning = haptic('warning');
export const hapticError = haptic('error');
export const hapticSelection = haptic('selection');
export const hapticShortVibrate = haptic('shortVibrate');
export const hapticLongVibrate = haptic('longVibrate');
