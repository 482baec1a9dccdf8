import { createContext } from 'react';

/** True in an overlay that is hidden below another screen. Its videos and sounds are paused. */
export const CoveredContext = createContext(false);
