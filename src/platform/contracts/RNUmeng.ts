/**
 * Reports events by id, optionally with parameters, and reads the OAID.
 */
export interface RNUmeng {
  register(): void;
  onEvent(id: string): void;
  onEventWithMap(id: string, parameters: Record<string, string | number>): void;
  getOAID(): string;
}
