/*
 * Visits every route while the page's HTTP calls are aborted; the block starts only once the phone
 * is open and must outlast the visit.
 */
import { expect, it, onTestFinished } from 'vitest';
import { visitEveryRoute } from './support/everyRoute.ts';
import { openOwnPhone } from './support/ownPhone.ts';

it('opens and leaves every screen without a network', { timeout: 480_000 }, async () => {
  const phone = await openOwnPhone({ user: '13800003402' });
  onTestFinished(phone.close);
  await phone.page.route('**/phone/*/http*', (request) => request.abort());
  expect(await visitEveryRoute(phone)).toEqual([]);
});
