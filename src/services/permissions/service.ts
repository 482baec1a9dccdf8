import { module } from '@/platform/module';

/** "blocked": the system no longer shows its dialog. "limited": access to some photos only. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable';

const system = module('System');

const asStatus = (answer?: string): PermissionStatus => {
  if (answer === 'never_ask_again') return 'blocked';
  return answer === 'granted' || answer === 'denied' || answer === 'limited'
    ? answer
    : 'unavailable';
};

/** Never rejects; returns "unavailable" when the phone gives no status. */
export const checkStatus = (permission: string): Promise<PermissionStatus> =>
  Promise.resolve(system?.checkPermission(permission)).then(asStatus, () => 'unavailable');

/** Permissions that are requested together. */
export interface PermissionSet {
  permissions: readonly string[];
  accepts: readonly PermissionStatus[];
}

export async function check({ permissions, accepts }: PermissionSet): Promise<boolean> {
  const statuses = await Promise.all(permissions.map(checkStatus));
  return statuses.every((status) => accepts.includes(status));
}

export async function request({ permissions, accepts }: PermissionSet): Promise<boolean> {
  const answers = await system?.requestPermissions([...permissions]).catch(() => undefined);
  return permissions.every((permission) => accepts.includes(asStatus(answers?.[permission])));
}
