/*
 * Issues temporary write credentials and checks them later. Both functions share one stored record
 * per id, so credentials that have not expired still work after a restart.
 */
import { randomBytes } from 'node:crypto';
import { address } from './address.ts';
import { jsonStore } from './jsonStore.ts';

/** Bucket of each provider, as configured in the app's storage clients. */
export const storage = {
  aliyun: {
    bucket: 'tamble-user',
    region: 'oss-local',
    endpoint: address.replace('http://', ''),
  },
  tencent: { bucket: 'tamble-media', region: 'local' },
};

const minutes = 30;
const issued = jsonStore<{ token: string; bucket: string; until: number }>('storage-credentials');

/**
 * Issues temporary credentials for writing to a provider's bucket. Times are in Unix milliseconds.
 */
export function issueCredentials(provider: keyof typeof storage) {
  const time = Date.now();
  // Drops expired records on each issue, so that the store does not keep growing. The save below
  // writes the deletions too.
  for (const [id, { until }] of Object.entries(issued.records)) {
    if (until < time) delete issued.records[id];
  }
  // 9 random bytes become 12 characters, and 18 become 24.
  const [id, key, token] = [9, 18, 18].map((size) => randomBytes(size).toString('base64url'));
  const expired_time = time + minutes * 60_000;
  issued.records[id!] = { token: token!, bucket: storage[provider].bucket, until: expired_time };
  issued.save();
  return { temp_secret_id: id, temp_secret_key: key, token, time, expired_time };
}

export function canWrite(id: string, token: string, bucket: string): boolean {
  // Without the own-property check, an id such as "constructor" would find an inherited member.
  const known = Object.hasOwn(issued.records, id) ? issued.records[id] : undefined;
  // An unknown id yields undefined, which equals no token, so `known` is set in the later
  // comparisons.
  return known?.token === token && known.bucket === bucket && known.until > Date.now();
}
