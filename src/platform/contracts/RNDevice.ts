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
  /** CPU architectures, such as "arm64-v8a". */
  supportedAbis: string[];
}
