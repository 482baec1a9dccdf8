/*
 * Looks up native modules by name, for both ways in which packages ask for them. Those of
 * react-native-web take precedence over the phone's.
 */
import { NativeModules as Base } from 'react-native-web';
import { boot } from '../boot.web';
import type { LocalModules } from '../localModules';
import { module } from '../module.web';

const known = new Map<string, unknown>(Object.entries(Base));

function find(name: string): unknown {
  // A module of the phone is created on first use and then kept, so that later lookups return the
  // same object.
  if (!known.has(name) && boot.modules[name]) {
    known.set(name, module(name as keyof LocalModules));
  }
  return known.get(name);
}

export const NativeModules: Record<string, unknown> = new Proxy(
  {},
  {
    get: (_, name) => (typeof name === 'string' ? find(name) : undefined),
    has: (_, name) => typeof name === 'string' && !!find(name),
  },
);

export const TurboModuleRegistry = {
  get: (name: string) => find(name) ?? null,
  getEnforcing(name: string) {
    const found = find(name);
    if (!found) throw new Error(`${name} is not on this phone`);
    return found;
  },
};
