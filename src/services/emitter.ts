/** Every event of the app-wide bus with what it carries. */
export interface AppEvents {
  login: undefined;
  clipboardLinkParse: string;
  clipboardLinkParseSingle: string;
  clipboardLinkParseBatch: string;
  clipboardLinkParseSniff: string;
  clipboardLinkParseProfile: string;
  cancelClipboardModal: undefined;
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
  /** Removes the handler once; without one, every handler of that event. */
  off<K extends Name>(name: K, handler?: Handler<K>): void {
    const known = handlers.get(name) ?? [];
    const at = handler && known.indexOf(handler);
    handlers.set(
      name,
      known.filter((_, i) => at !== undefined && i !== at),
    );
  },
  /** Handlers may come and go while it runs: whoever was subscribed when it began is called. */
  emit<K extends Name>(name: K, ...payload: Payload<K>): void {
    for (const handler of handlers.get(name) ?? []) handler(payload[0] as never);
  },
};
