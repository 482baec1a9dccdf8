/** The float ball that lies over other apps. */
export interface RNQuickFloat {
  /** "login" when the ball asks for a login; reported once. */
  getPendingNavigation(): string | null;
  syncAuthToken(token: string | null): void;
  syncNameRule(rule: string): void;
}
