// @vitest-environment node
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import { connect, startPhone } from '../testing/phone.ts';

it('a permission dialog left open by a closed page is asked again', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'dialogs-'));
  const phone = await startPhone(folder);
  const camera = ['System', 'requestPermission', 'android.permission.CAMERA'] as const;
  // Not awaited: the call waits for an answer that this page never gives.
  void phone.call(...camera);
  // The dialog must be open before the socket drops; with no page left, `ask` would return
  // "closed" without showing one.
  await expect.poll(() => phone.events.length).toBe(1);
  phone.socket.terminate();
  const next = await connect(Number(new URL(phone.address).port), phone.boot.key);
  const asked = next.call(...camera);
  await expect.poll(() => next.events.length).toBe(1);
  // The id comes from the new event, because the host keeps counting: the first dialog has used up
  // an earlier number.
  await next.call('Dialogs', 'answer', next.events[0]!.data.id, 'granted');
  expect(await asked).toBe('granted');
  await phone.kill();
  rmSync(folder, { recursive: true });
});

it('requests a group of permissions only once, even if the user refuses', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'dialogs-'));
  const phone = await startPhone(folder);
  const [images, videos] = ['IMAGES', 'VIDEO'].map(
    (kind) => `android.permission.READ_MEDIA_${kind}`,
  );
  const asked = phone.call('System', 'requestPermissions', [images, videos]);
  await expect.poll(() => phone.events.length).toBe(1);
  // One answer has to settle both permissions. If each had its own dialog, the second would stay
  // open and `asked` would never resolve here.
  await phone.call('Dialogs', 'answer', phone.events[0]!.data.id, 'denied');
  expect(await asked).toEqual({ [images!]: 'denied', [videos!]: 'denied' });
  await phone.kill();
  rmSync(folder, { recursive: true });
});
