/*
 * Visits every route with a logged-in phone and expects an empty list back, so a failure prints
 * whatever was returned.
 */
import { expect, it, onTestFinished } from 'vitest';
import { visitEveryRoute } from './support/everyRoute.ts';
import { openOwnPhone } from './support/ownPhone.ts';

it('opens and leaves every screen logged in', { timeout: 480_000 }, async () => {
  const phone = await openOwnPhone({ user: '13800003401' });
  onTestFinished(phone.close);
  expect(await visitEveryRoute(phone)).toEqual([]);
});
