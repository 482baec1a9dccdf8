/**
 * Login through another platform; its result is untyped, so check fields.
 */
export interface RNMobShare {
  init(): void;
  isWechatInstalled(): boolean;
  loginWithPlatform(platform: string): Record<string, unknown>;
}
