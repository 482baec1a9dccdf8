// @vitest-environment node
import { expect, test } from 'vitest';
import { systemFault } from './system.mjs';

test.each([
  ['linux', '18.20.8', /Node\.js 18/],
  ['linux', '20.19.3', /Node\.js 20/],
  ['linux', '20.19.4', null],
  ['linux', '22.11.0', /Node\.js 22/],
  ['darwin', '22.13.0', null],
  ['linux', '23.11.0', /Node\.js 23/],
  ['linux', '24.2.0', /Node\.js 24/],
  ['linux', '24.10.0', null],
  ['linux', '26.0.0', null],
  ['win32', '24.10.0', /WSL/],
])('says on %s with Node.js %s whether the app can run', (platform, version, fault) => {
  if (fault) expect(systemFault(platform, version)).toMatch(fault);
  else expect(systemFault(platform, version)).toBeUndefined();
});
