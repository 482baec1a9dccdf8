// Creates a temporary phone folder for a test. Import this first.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll } from 'vitest';

// Spaces and Chinese characters, as a user's path may have them.
const folder = mkdtempSync(join(tmpdir(), '我的 手机-'));
process.env.PHONE_DIR = folder;
afterAll(() => rmSync(folder, { recursive: true, force: true }));
