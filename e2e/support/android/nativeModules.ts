/*
 * Builds the lookup through which the app inside the engine reaches its native modules. Calls to
 * the app's own modules travel as JSON to the local phone, and `give` and `fail` rebuild the
 * results and errors as objects of the engine. Modules of React Native itself get fixed answers or
 * do nothing. Measuring and networking are passed in, because the view tree and the user helpers
 * share their state.
 */
import type { startPhone } from '../../../phone/testing/phone.ts';
import { hasModule } from './nativeShell.ts';
import type { Runtime } from './runtime.ts';
import { SCREEN, type ShadowTree } from './shadowTree.ts';

type Phone = Awaited<ReturnType<typeof startPhone>>;

/** Modules that React Native and its packages require, but that have no effect here. */
// biome-ignore format: a plain list
const SILENT = [
  'AccessibilityInfo', 'DeviceEventManager', 'FileReaderModule', 'KeyboardObserver',
  'RNCWebViewModule', 'RNGestureHandlerModule', 'RNSVGRenderableModule', 'RNSVGSvgViewModule',
  'SoundManager', 'ToastAndroid', 'Vibration', 'VideoManager', 'WebSocketModule',
];

/** A module whose missing methods do nothing. */
const silent = (own: object = {}) =>
  new Proxy(own, { get: (_, method) => Reflect.get(own, method) ?? (() => undefined) });

/** Native modules of the app, implemented by the local phone. */
function createOwnModules({ give, fail }: Runtime, { boot, call }: Phone) {
  // Returns one async method per name. A rejection is rebuilt by `fail`, so that the app catches
  // an error for which its own `instanceof Error` holds, with message and code kept.
  const operation =
    (name: string, method: string) =>
    async (...args: unknown[]) => {
      // Only JSON passes the bridge, so bytes are sent as Base64.
      const sent = JSON.parse(JSON.stringify(args));
      // Must follow the JSON copy: a Buffer put through JSON would become a plain object instead
      // of bytes.
      if (method === 'writeBytes') sent[1] = Buffer.from(sent[1], 'base64');
      const result = await call(name, method, ...sent).catch(({ message, code }) => {
        throw fail(message, code);
      });
      return give(result instanceof Uint8Array ? Buffer.from(result).toString('base64') : result);
    };
  // A module that the phone offers but the documented shell lacks is left out, so the app finds
  // null for it unless a list below supplies the name.
  const known = Object.entries(boot.modules).filter(([name]) => hasModule(name));
  return known.map(([name, methods]) => [
    name,
    {
      ...Object.fromEntries(methods.map((method) => [method, operation(name, method)])),
      // Stands after the spread methods, so it wins over a phone method of the same name. A module
      // without constants yields an empty object.
      getConstants: () => give(boot.constants[name] ?? {}),
      addListener() {},
      removeListeners() {},
    },
  ]);
}

export function createNativeModules(
  runtime: Runtime,
  phone: Phone,
  { measuring }: ShadowTree,
  networking: object,
) {
  const { give, guarded, later } = runtime;
  const withConstants = (constants: object) => silent({ getConstants: () => give(constants) });
  const display = { ...SCREEN, scale: 3, fontScale: 1 };

  // Later entries replace earlier ones of the same name: the phone's modules win over the silent
  // ones, and the entries written out below win over both.
  const modules: Record<string, object> = {
    ...Object.fromEntries(SILENT.map((name) => [name, silent()])),
    ...Object.fromEntries(createOwnModules(runtime, phone)),
    PlatformConstants: withConstants({
      Version: 34,
      Release: '14',
      Brand: 'Local',
      Model: 'Phone',
      reactNativeVersion: { major: 0, minor: 86, patch: 3 },
    }),
    DeviceInfo: withConstants({ Dimensions: { window: display, screen: display } }),
    SourceCode: withConstants({ scriptURL: 'assets://index.android.bundle' }),
    StatusBarManager: withConstants({ HEIGHT: 24 }),
    I18nManager: withConstants({ isRTL: false }),
    BlobModule: withConstants({ BLOB_URI_SCHEME: 'content' }),
    AppState: withConstants({ initialAppState: 'active' }),
    Appearance: silent({ getColorScheme: () => 'light' }),
    NativeReactNativeFeatureFlagsCxx: new Proxy({}, { get: () => () => false }),
    NativeMicrotasksCxx: { queueMicrotask: (run: () => void) => queueMicrotask(guarded(run)) },
    NativeIdleCallbacksCxx: silent({ requestIdleCallback: (run: () => void) => later(run) }),
    NativeDOMCxx: silent(measuring),
    NativeAnimatedModule: silent({
      // Animations end immediately.
      startAnimatingNode: (_id: number, _node: number, _how: object, end: (how: unknown) => void) =>
        later(() => end(give({ finished: true }))),
    }),
    Networking: silent(networking),
    ImageLoader: silent({
      getSize: async () => give([100, 100]),
      getSizeWithHeaders: async () => give({ width: 100, height: 100 }),
      prefetchImage: async () => true,
    }),
    IntentAndroid: silent({ getInitialURL: async () => null, canOpenURL: async () => true }),
    PermissionsAndroid: {
      checkPermission: async () => true,
      requestPermission: async () => 'granted',
      // Grants whatever is asked: `['a', 'b']` gives `{ a: 'granted', b: 'granted' }`.
      requestMultiplePermissions: async (names: string[]) =>
        give(Object.fromEntries([...names].map((name) => [name, 'granted']))),
    },
  };
  // React Native expects null for a missing module.
  return new Proxy(modules, { get: (_, name) => modules[String(name)] ?? null });
}
