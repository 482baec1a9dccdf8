// To be imported first: gives the test a phone of its own, which goes with it.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll } from 'vitest';

const folder = mkdtempSync(join(tmpdir(), 'phone-'));
process.env.PHONE_DIR = folder;
afterAll(() => rmSync(folder, { recursive: true, force: true }));
