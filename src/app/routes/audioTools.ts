import { lazyScreens } from './lazyScreens';

export const audioTools = lazyScreens({});
