import { readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { systemDir } from './folder.ts';
import { key } from './guard.ts';

const note = join(systemDir, 'running.json');

interface Running {
  port: number;
  key: string;
}

const answers = ({ port, key }: Running): Promise<boolean> =>
  fetch(`http://127.0.0.1:${port}/phone/${key}/alive`, { signal: AbortSignal.timeout(3000) }).then(
    ({ ok }) => ok,
    () => false,
  );

/**
 * Claims the phone's folder for this process. Returns the port of another process that already uses
 * it, if any: they would delete each other's work files and overwrite each other's values.
 */
export async function claimFolder(port: number): Promise<number | undefined> {
  const other = await readFile(note, 'utf8')
    .then((text): Running => JSON.parse(text))
    .catch(() => undefined);
  if (other && other.port !== port && (await answers(other))) return other.port;
  await writeFile(note, JSON.stringify({ port, key }), { mode: 0o600 });
}
