import type { System, SystemEvents } from '../contracts/System';
import { module } from '../module.web';

export const system = module<System, SystemEvents>('System');
