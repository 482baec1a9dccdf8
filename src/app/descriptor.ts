/** Name under which the native side starts the root component. */
export const name = 'TambleAppTool';
export const displayName = 'TambleAppTool';
