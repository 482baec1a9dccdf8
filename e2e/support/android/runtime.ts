/*
 * Creates a separate `node:vm` context that plays the part of the app's engine, and the bridge
 * between it and Node. Objects made on either side have different prototypes, so data enters
 * through `give` and errors through `fail`, both built from functions that the prelude returns.
 * Callbacks from timers and events run guarded, and their errors gather in one shared array. `run`
 * installs the native globals, evaluates the bundle and then starts the application.
 */
import { readFileSync } from 'node:fs';
import { createContext, Script } from 'node:vm';
import { hasView } from './nativeShell.ts';

/**
 * Runs first inside the engine, so that the app gets that engine's own arrays and errors, not
 * Node's.
 */
const PRELUDE = `
  // Features that Hermes lacks.
  for (const name of ['toSorted', 'toReversed', 'toSpliced', 'with']) delete Array.prototype[name];
  for (const name of ['FinalizationRegistry', 'WebAssembly', 'console']) delete globalThis[name];
  const intl = ['Collator', 'DateTimeFormat', 'NumberFormat', 'getCanonicalLocales'];
  for (const name of Object.getOwnPropertyNames(Intl)) if (!intl.includes(name)) delete Intl[name];
  globalThis.TextEncoder = class {
    encode(text) { return new Uint8Array(encodeText(text)); }
    encodeInto(text, bytes) { bytes.set(encodeText(text)); }
  };
  ({
    parse: JSON.parse,
    fail: (message, code) => Object.assign(new Error(message), { code }),
  })`;

/**
 * Functions created within the context, so that what they return belongs to the engine.
 */
interface Inside {
  parse(json: string): unknown;
  fail(message: string, code?: string): Error;
}
type Run<A extends unknown[]> = (...args: A) => void;
type CallableModule = Record<string, (...args: unknown[]) => unknown>;

export type Runtime = ReturnType<typeof createRuntime>;

/**
 * A JavaScript engine with plain ECMAScript and React Native's globals, but without those of
 * browsers or Node.
 */
export function createRuntime() {
  const errors: string[] = [];
  const report = (error: unknown) => {
    // Reads `stack` without an `instanceof` check, which would fail for errors of the other
    // context. A thrown string has no stack and is kept as it is, and null or undefined does not
    // break it.
    errors.push(String((error as Error | undefined)?.stack ?? error));
    return true;
  };
  // Catches only what is thrown synchronously; a promise rejected later escapes it. Without it, an
  // error in a timer callback would end the Node process.
  const guarded =
    <A extends unknown[]>(run: Run<A>): Run<A> =>
    (...args) => {
      try {
        run(...args);
      } catch (error) {
        report(error);
      }
    };
  // Node returns a timer object, whose number `clearTimeout` accepts as well, so the app can hold
  // plain numeric ids.
  const later = (run: () => void, delay = 0) => Number(setTimeout(guarded(run), delay));
  const callable = new Map<string, () => CallableModule>();

  const context = createContext({
    atob,
    btoa,
    clearTimeout,
    clearInterval,
    cancelAnimationFrame: clearTimeout,
    // Returns an array of Node's; the prelude's `TextEncoder` copies it into a `Uint8Array` of the
    // engine.
    encodeText: (text: string) => new TextEncoder().encode(text),
    HermesInternal: { hasPromise: () => true },
    setTimeout: (run: Run<unknown[]>, delay?: number, ...args: unknown[]) =>
      later(() => run(...args), delay),
    setInterval: (run: () => void, delay?: number) => Number(setInterval(guarded(run), delay)),
    requestAnimationFrame: (run: Run<[number]>) => later(() => run(performance.now()), 16),
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook() {},
    RN$Bridgeless: true,
    RN$useAlwaysAvailableJSErrorHandling: true,
    RN$handleException: report,
    // Keeps the factory rather than the module, which is asked for at each `emit`. A second
    // registration under the same name replaces the first.
    RN$registerCallableModule: (name: string, make: () => CallableModule) =>
      void callable.set(name, make),
    __nativeComponentRegistry__hasComponent: hasView,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    // The video player is the only view whose events are defined in native code alone.
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({
      directEventTypes: {
        topVideoLoad: { registrationName: 'onVideoLoad' },
        topReadyForDisplay: { registrationName: 'onReadyForDisplay' },
      },
    }),
  });
  context.global = context;
  // Has to run before the bundle, so that code which looks for a feature at load time already
  // finds it gone. The value of the script is its last expression, the object with `parse` and
  // `fail`.
  const inside: Inside = new Script(PRELUDE).runInContext(context);
  /** Converts data as the native bridge does: only JSON passes. */
  const give = (data: unknown) => (data === undefined ? data : inside.parse(JSON.stringify(data)));

  return {
    /** Errors that the app logged or did not catch. */
    errors,
    guarded,
    later,
    give,
    fail: inside.fail,
    // Needs the app to have registered its emitter; before that, the call only adds an error to
    // the list.
    emit: (event: string, data: unknown) =>
      guarded(() => callable.get('RCTDeviceEventEmitter')!().emit!(event, give(data)))(),
    run(bundle: string, name: string, globals: object) {
      // Comes before the bundle, which may read these globals while it loads.
      Object.assign(context, globals);
      new Script(readFileSync(bundle, 'utf8'), { filename: bundle }).runInContext(context);
      context.RN$AppRegistry.runApplication(name, { rootTag: 1, fabric: true });
    },
  };
}
