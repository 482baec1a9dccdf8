/** The phone's native side starts the root component by this name. */
export const name = 'TambleAppTool';
export const displayName = 'TambleAppTool';
