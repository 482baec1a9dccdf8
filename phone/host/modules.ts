import { readdir } from 'node:fs/promises';
import { fail } from './fail.ts';

/**
 * A native module of the phone: its methods, and constants that the page gets before the app
 * starts.
 */
export interface PhoneModule {
  operations: Record<string, (...args: never[]) => unknown>;
  constants?: () => Record<string, unknown>;
}

type Answered<T> = {
  [K in keyof T]: T[K] extends (...args: infer A) => infer R
    ? (...args: A) => R | Promise<R>
    : never;
};

/** Type-checks a module against its contract. */
export const implement = <T extends object, C extends object = object>(
  operations: Answered<T>,
  constants?: () => C,
) => ({ operations, constants }) as unknown as PhoneModule;

const here = new URL('../modules/', import.meta.url);
const modules = new Map<string, PhoneModule>();

/**
 * Loads every file of phone/modules as the module of that name, unless it has no default export.
 */
export async function loadModules(): Promise<void> {
  const files = (await readdir(here)).filter((file) => /^\w+\.ts$/.test(file));
  await Promise.all(
    files.map(async (file) => {
      const { default: found } = await import(new URL(file, here).href);
      if (found) modules.set(file.slice(0, -3), found as PhoneModule);
    }),
  );
}

export async function callModule(name: string, method: string, args: unknown[]): Promise<unknown> {
  const operations = modules.get(name)?.operations;
  if (!operations || !Object.hasOwn(operations, method)) {
    throw fail('ABSENT', `${name}.${method} is not on this phone`);
  }
  return operations[method]!(...(args as never[]));
}

export const describeModules = () => ({
  modules: Object.fromEntries([...modules].map(([name, m]) => [name, Object.keys(m.operations)])),
  constants: Object.fromEntries([...modules].map(([name, m]) => [name, m.constants?.() ?? {}])),
});
