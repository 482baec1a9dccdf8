import { implement, type PhoneModule } from './modules.ts';

/**
 * Real phones have third-party services (login by another app, push, analytics, the float ball)
 * only if their SDKs are built in. The local phone imitates them; `PHONE_SERVICES=0` removes them,
 * to test the app without.
 */
export const service = <T extends object>(
  ...given: Parameters<typeof implement<T>>
): PhoneModule | undefined =>
  process.env.PHONE_SERVICES === '0' ? undefined : implement<T>(...given);
