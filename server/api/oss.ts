/*
 * Issues storage credentials for the provider that a request names, after checking that name
 * against the entries of storage.
 */
import { issueCredentials, storage } from '../host/credentials.ts';
import { ApiError, type Routes } from '../host/routes.ts';

export default {
  '/api/oss/temp-token/info': ({ api_source }) => {
    const provider = String(api_source);
    // An own-property check, so an inherited name such as "toString" gets the 400 too.
    if (!Object.hasOwn(storage, provider)) throw new ApiError(400, '未知的存储服务');
    return { oss_temp_token_info: issueCredentials(provider as keyof typeof storage) };
  },
} satisfies Routes;
