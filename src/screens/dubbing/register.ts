/*
 * Hands `pathsOfKeptTakes` itself to `keepFiles`, without calling it here.
 */
import { keepFiles } from '@/services/keptFiles';
import { pathsOfKeptTakes } from './clone/keptTake';

export function register(): void {
  keepFiles(pathsOfKeptTakes);
}
