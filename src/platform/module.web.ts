import { boot } from './boot.web';
import type { LocalModules } from './localModules';
import { call, on } from './socket.web';

/**
 * Returns a module of the local phone, typed by its contract. Missing modules and methods are
 * undefined.
 */
export function module<Name extends keyof LocalModules>(
  name: Name,
): LocalModules[Name] | undefined {
  const operations = boot.modules[name];
  if (!operations) return undefined;
  return {
    ...Object.fromEntries(
      operations.map((method) => [method, (...args: unknown[]) => call(name, method, args)]),
    ),
    on,
    constants: boot.constants[name] ?? {},
  } as unknown as LocalModules[Name];
}
