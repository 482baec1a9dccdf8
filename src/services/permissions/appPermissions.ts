import type { RNPermission } from '@/platform/contracts/RNPermission';
import { module } from '@/platform/module';
import { quietly } from '../quietly';

const permission = module<RNPermission>('RNPermission');

/** Whether the app may draw over other apps. */
export const checkFloatWindowPermission = async (): Promise<boolean> =>
  (await permission?.checkFloatWindowPermission()) ?? false;

/** Brings the user to the system's page for it. */
export const requestFloatWindowPermission = async (): Promise<boolean> =>
  (await permission?.requestFloatWindowPermission()) ?? false;

export const checkAndRequestFloatWindowPermission = async (): Promise<boolean> =>
  (await checkFloatWindowPermission()) || requestFloatWindowPermission();

export const openAppSettings = (): void => quietly(permission?.openAppSettings());
