export type RNDevice = object;

export interface RNDeviceConstants {
  channel: string;
  appVersion: string;
  appVersionCode: string;
  appName: string;
  bundleId: string;
  systemVersion: string;
  /** Android's API level. */
  apiLevel: number;
  deviceCode: string;
  manufacturer: string;
  brand: string;
  model: string;
  /** Bytes. */
  totalMemory: number;
  /** The instruction sets that it runs. */
  supportedAbis: string[];
}
