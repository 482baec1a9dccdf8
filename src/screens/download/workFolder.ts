import type {
  FileSystem,
  FileSystemConstants,
  FileSystemEvents,
} from '@/platform/contracts/FileSystem';
import { module } from '@/platform/module';
import { AppConfig } from '@/services/AppConfig';

// Every phone has files; a unit test of a screen may run without a phone.
export const fileSystem = module<FileSystem, FileSystemEvents, FileSystemConstants>('FileSystem')!;

export const workFile = (name: string): string => `${AppConfig.DownloadDir}/${name}`;

export const isWorkFile = (path: string): boolean => path.startsWith(workFile(''));

/** Deletes the files of that beginning, with what the phone keeps beside them to go on from. */
export async function clearWorkFiles(beginning: string): Promise<void> {
  const there = await fileSystem.list(AppConfig.DownloadDir).catch(() => []);
  const mine = there.filter(({ name }) => name.startsWith(beginning));
  await Promise.allSettled(mine.map(({ path }) => fileSystem.remove(path)));
}
