// To be imported first: gives the test a phone of its own, which goes with it.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll } from 'vitest';

// Whoever clones the project may have such a path, too.
const folder = mkdtempSync(join(tmpdir(), '我的 手机-'));
process.env.PHONE_DIR = folder;
afterAll(() => rmSync(folder, { recursive: true, force: true }));
