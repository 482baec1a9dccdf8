import { clearSiteData } from '@/platform/browsing';
import { onLifecycle } from '@/services/lifecycle';
import { quietly } from '@/services/quietly';

/** On the sites that the account has visited, its user may still be logged in. */
export const register = (): void => onLifecycle('accountChanged', () => quietly(clearSiteData()));
