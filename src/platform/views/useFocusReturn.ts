/** On a phone, a covered field keeps the focus. */
export const useFocusReturn = (_isCovered: boolean): void => {};
