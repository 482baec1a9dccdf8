/**
 * Reads the registration id for push messages, which may be null.
 */
export interface RNMobPush {
  getRegistrationId(): string | null;
}
