import { clearSiteData } from '@/platform/browsing';
import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';

/** Clear the visited sites' data, as the previous user may still be logged in there. */
export const register = (): void => onLifecycle('accountChanged', () => quietly(clearSiteData()));
