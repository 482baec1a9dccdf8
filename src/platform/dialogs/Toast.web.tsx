/*
 * Shows a short message near the bottom of the screen and answers 'closed' after two seconds.
 */
import { useEffect } from 'react';
import { Text } from 'react-native';
import { look } from './look.web';
import type { Shown } from './shownDialog.web';

export function Toast({ data, answer }: Shown<'toast'>) {
  // The empty dependency list keeps later renders from extending the time; the cleanup drops the
  // timer if the toast is removed earlier.
  useEffect(() => {
    const timer = setTimeout(() => answer('closed'), 2000);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Text
      role="status"
      style={{
        position: 'absolute',
        bottom: 80,
        alignSelf: 'center',
        maxWidth: '80%',
        paddingVertical: 10,
        paddingHorizontal: 18,
        borderRadius: 22,
        backgroundColor: 'rgba(40,42,48,0.92)',
        fontSize: look.text.fontSize,
        color: '#fff',
        textAlign: 'center',
      }}
    >
      {data.text}
    </Text>
  );
}
