import { lazyScreens } from './lazyScreens';

export const imageTools = lazyScreens({});
