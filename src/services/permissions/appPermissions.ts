import { module } from '@/platform/module';
import { quietly } from '../quietly';

const permission = module('RNPermission');

/** Whether the app may draw over other apps. */
export const checkFloatWindowPermission = async (): Promise<boolean> =>
  (await permission?.checkFloatWindowPermission()) ?? false;

/** Opens the system's settings page for this permission. */
export const requestFloatWindowPermission = async (): Promise<boolean> =>
  (await permission?.requestFloatWindowPermission()) ?? false;

export const checkAndRequestFloatWindowPermission = async (): Promise<boolean> =>
  (await checkFloatWindowPermission()) || requestFloatWindowPermission();

export const openAppSettings = (): void => quietly(permission?.openAppSettings());
