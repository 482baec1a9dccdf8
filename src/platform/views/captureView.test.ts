import { expect, it, vi } from 'vitest';
// Imports the phone's version. Without the extension, it would be the browser's.
import { captureView } from './captureView.ts';

const capture = vi.hoisted(() => vi.fn());
vi.mock('react-native', () => ({ findNodeHandle: () => 7 }));
vi.mock('../module', () => ({ module: () => ({ capture }) }));

it('passes the size of a snapshot to the phone', async () => {
  await captureView({ current: {} as never }, 'a.jpg', { quality: 0.9, width: 30, height: 20 });
  expect(capture).toHaveBeenCalledWith(7, 'a.jpg', 0.9, 30, 20);
});
