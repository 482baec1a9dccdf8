/*
 * Follows the app's state and returns true only while it is 'active', so 'inactive' counts as
 * background too.
 */
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

export function useForeground(): boolean {
  const [state, setState] = useState(AppState.currentState);
  useEffect(() => {
    const change = AppState.addEventListener('change', setState);
    return () => change.remove();
  }, []);
  return state === 'active';
}
