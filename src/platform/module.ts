import { NativeEventEmitter, NativeModules } from 'react-native';
import type { PhoneModules } from './phoneModules';

/**
 * Returns the native module of that name, typed by its contract; undefined if the phone does not
 * have it.
 */
export function module<Name extends keyof PhoneModules>(
  name: Name,
): PhoneModules[Name] | undefined {
  const native = NativeModules[name];
  if (!native) return undefined;
  const emitter = new NativeEventEmitter(native);
  const bound = Object.create(native);
  bound.on = (event: string, listener: (data: unknown) => void) =>
    emitter.addListener(event, listener);
  bound.constants = native.getConstants?.() ?? {};
  return bound as PhoneModules[Name];
}
