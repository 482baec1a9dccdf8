import { windowWidth } from '@/theme';
import { MODAL_BASE_SCREEN_WIDTH } from '../modal/dialogSize';

/** Scale factor of the reward dialogs, which are never smaller than in the design. */
export const rewardScale = Math.max(windowWidth / MODAL_BASE_SCREEN_WIDTH, 1);
