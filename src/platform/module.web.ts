import { boot } from './boot.web';
import type { Module } from './moduleTypes';
import { call, on } from './socket.web';

/**
 * Returns a module of the local phone, typed by its contract. Missing modules and methods are
 * undefined.
 */
export function module<T extends object, Events = object, Constants = object>(
  name: string,
): Module<T, Events, Constants> | undefined {
  const operations = boot.modules[name];
  if (!operations) return undefined;
  return {
    ...Object.fromEntries(
      operations.map((method) => [method, (...args: unknown[]) => call(name, method, args)]),
    ),
    on,
    constants: boot.constants[name] ?? {},
  } as unknown as Module<T, Events, Constants>;
}
