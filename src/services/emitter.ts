/** The app-wide events and their payloads. */
export interface AppEvents {
  login: undefined;
  clipboardLinkParse: string;
  clipboardLinkParseSingle: string;
  clipboardLinkParseBatch: string;
  clipboardLinkParseSniff: string;
  clipboardLinkParseProfile: string;
  cancelClipboardModal: undefined;
  audioTrimCompleted: { path: string };
  videoTrimCompleted: { path: string };
}

type Name = keyof AppEvents;
type Handler<K extends Name> = (payload: AppEvents[K]) => void;
type Payload<K extends Name> = AppEvents[K] extends undefined ? [] : [payload: AppEvents[K]];

const handlers = new Map<Name, ((payload: never) => void)[]>();

export const emitter = {
  on<K extends Name>(name: K, handler: Handler<K>): void {
    handlers.set(name, [...(handlers.get(name) ?? []), handler]);
  },
  /** Removes one registration of the handler; without a handler, all handlers of that event. */
  off<K extends Name>(name: K, handler?: Handler<K>): void {
    const known = handlers.get(name) ?? [];
    const at = handler && known.indexOf(handler);
    handlers.set(
      name,
      known.filter((_, index) => at !== undefined && index !== at),
    );
  },
  /**
   * Waits for the result of a screen that is about to be opened. Only the latest caller receives it,
   * and only once.
   */
  awaitResult<K extends Name>(name: K, handler: Handler<K>): void {
    this.off(name);
    this.on(name, (result) => {
      this.off(name);
      handler(result);
    });
  },
  /**
   * Calls the handlers that were registered when it began, even if some are added or removed
   * meanwhile.
   */
  emit<K extends Name>(name: K, ...payload: Payload<K>): void {
    for (const handler of handlers.get(name) ?? []) handler(payload[0] as never);
  },
};
