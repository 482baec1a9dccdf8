import { implement, type PhoneModule } from './modules.ts';

/**
 * Outside services (login by another app, push, analytics, the ball over other apps) exist on a phone only when
 * their makers' parts are built in. This one has stand-ins for them; `PHONE_SERVICES=0` takes them away, so that
 * both ways can be tried.
 */
export const service = <T extends object>(
  ...given: Parameters<typeof implement<T>>
): PhoneModule | undefined =>
  process.env.PHONE_SERVICES === '0' ? undefined : implement<T>(...given);
