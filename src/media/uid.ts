import { CryptoHelper } from '@/services/crypto';

/** 32 hexadecimal digits, for records and file names. */
export const generateUID = (): string =>
  CryptoHelper.md5(`${Math.floor(Date.now() / 1000)}${Math.random()}`);
