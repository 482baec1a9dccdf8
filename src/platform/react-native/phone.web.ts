/*
 * Shared handle to the `System` module; callers use `?.`, as it may be absent.
 */
import { module } from '../module.web';

export const system = module('System');
