/*
 * Remembers what the user answered for each group of permissions, and asks through a dialog when
 * needed. Checks only read `given`, which is filled from the file at load and written back after
 * each answer except a closed dialog. Calls of `requestPermission` for a group whose dialog is
 * still open share one promise through `asking`.
 */
import { readFileSync } from 'node:fs';
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { PermissionStatus } from '../../src/platform/contracts/System.ts';
import { ask } from './dialogs.ts';
import { systemDir } from './folder.ts';
import { writeAtomically } from './writeAtomically.ts';

export const OVER_OTHER_APPS = 'android.permission.SYSTEM_ALERT_WINDOW';

const file = join(systemDir, 'permissions.json');
const given = new Map<string, PermissionStatus>(load());
const asking = new Map<string, Promise<PermissionStatus>>();

function load(): [string, PermissionStatus][] {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    // Without a readable file, every permission counts as denied.
    return [];
  }
}

/** The group of a permission: the system asks for its permissions together. */
function groupOf(permission: string): string {
  // Also takes a group without the prefix and returns it unchanged, which `requestPermissions`
  // relies on: READ_MEDIA_VIDEO becomes READ_MEDIA_IMAGES, and that stays itself.
  const name = permission.replace(/^android\.permission\./, '');
  if (/^READ_MEDIA_(IMAGES|VIDEO|VISUAL_USER_SELECTED)$/.test(name)) return 'READ_MEDIA_IMAGES';
  return /^(READ|WRITE)_EXTERNAL_STORAGE$/.test(name) ? 'READ_EXTERNAL_STORAGE' : name;
}

export const checkPermission = (permission: string): PermissionStatus =>
  given.get(groupOf(permission)) ?? 'denied';

async function askFor(group: string): Promise<PermissionStatus> {
  const answer = await ask('permission', { permission: `android.permission.${group}` });
  // Nothing is stored, so the group keeps the status it had before.
  if (answer === 'closed') return 'denied';
  given.set(group, answer);
  await writeAtomically(file, (beside) => writeFile(beside, JSON.stringify([...given])));
  return answer;
}

/** Asks the user, unless the permission was granted or refused for good. */
export async function requestPermission(permission: string): Promise<PermissionStatus> {
  const group = groupOf(permission);
  const known = given.get(group);
  if (known === 'granted' || known === 'never_ask_again') return known;
  // The entry goes once the dialog settles, even on failure, so that a denied group can be asked
  // for again.
  const answer = asking.get(group) ?? askFor(group).finally(() => asking.delete(group));
  asking.set(group, answer);
  return answer;
}

/** Asks for one group after another, each only once. */
export async function requestPermissions(permissions: string[]) {
  const answers = new Map<string, PermissionStatus>();
  for (const group of new Set(permissions.map(groupOf))) {
    answers.set(group, await requestPermission(group));
  }
  return Object.fromEntries(permissions.map((name) => [name, answers.get(groupOf(name))!]));
}

/** Stands for the system's settings page: asks again for everything that was refused. */
export async function reviewPermissions(): Promise<void> {
  // Includes groups refused for good, which `requestPermission` no longer asks about.
  for (const [group, status] of [...given]) if (status !== 'granted') await askFor(group);
}
