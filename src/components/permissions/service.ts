import type { System, SystemEvents } from '@/platform/contracts/System';
import { module } from '@/platform/module';

/** "blocked": the system shows no dialog any more. "limited": some photos only. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable';

const system = module<System, SystemEvents>('System');

const asStatus = (answer?: string): PermissionStatus => {
  if (answer === 'never_ask_again') return 'blocked';
  return answer === 'granted' || answer === 'denied' || answer === 'limited'
    ? answer
    : 'unavailable';
};

/** A phone that does not answer holds nothing; asking for a permission never fails. */
const orUnavailable = (answer?: Promise<string>): Promise<PermissionStatus> =>
  Promise.resolve(answer).then(asStatus, () => 'unavailable');

export const checkStatus = (permission: string) =>
  orUnavailable(system?.checkPermission(permission));

const requestStatus = (permission: string) => orUnavailable(system?.requestPermission(permission));

/** Permissions that are asked for together. */
export interface PermissionSet {
  permissions: readonly string[];
  accepts: readonly PermissionStatus[];
}

export async function check({ permissions, accepts }: PermissionSet): Promise<boolean> {
  const statuses = await Promise.all(permissions.map(checkStatus));
  return statuses.every((status) => accepts.includes(status));
}

export async function request({ permissions, accepts }: PermissionSet): Promise<boolean> {
  let isHeld = true;
  // One dialog after the other.
  for (const permission of permissions) {
    isHeld = accepts.includes(await requestStatus(permission)) && isHeld;
  }
  return isHeld;
}
