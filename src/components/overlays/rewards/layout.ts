import { Dimensions } from 'react-native';
import { MODAL_BASE_SCREEN_WIDTH } from '../modal/dialogSize';

export const windowWidth = Dimensions.get('window').width;

/** The reward dialogs grow with the screen but never shrink below their design. */
export const rewardScale = Math.max(windowWidth / MODAL_BASE_SCREEN_WIDTH, 1);
