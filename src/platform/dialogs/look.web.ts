/*
 * Holds the colours and styles shared by the system dialogs, so that frames, buttons and texts
 * look alike. The three kinds of frame, a sheet at the bottom, a centred card and a full page,
 * each bring their own entrance animation.
 */
import { StyleSheet, type ViewStyle } from 'react-native';

/** Colours of the system dialogs, which differ from the app's. */
export const ink = {
  accent: '#1F5FE0',
  danger: '#D93025',
  text: '#1B1C1F',
  dim: '#5F6368',
  line: '#E3E5EA',
  ground: '#F3F5FA',
  white: '#fff',
};

/**
 * Gives only the starting keyframe; the browser animates from it to the element's own style, so
 * nothing has to be reset afterwards. The cast is needed because React Native's style type doesn't
 * know these web properties.
 */
const appear = (from: object): ViewStyle =>
  ({
    animationDuration: '180ms',
    animationTimingFunction: 'ease-out',
    animationKeyframes: { from },
  }) as ViewStyle;

/**
 * Spread order matters little here, as the animation properties don't overlap with the others.
 */
export const look = StyleSheet.create({
  cover: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 },
  dim: { backgroundColor: 'rgba(0,0,0,0.4)', ...appear({ opacity: 0 }) },
  sheet: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    maxHeight: '85%',
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    padding: 20,
    gap: 16,
    backgroundColor: ink.white,
    ...appear({ transform: 'translateY(60px)', opacity: 0 }),
  },
  card: {
    margin: 'auto',
    width: 300,
    maxWidth: '90%',
    borderRadius: 24,
    padding: 22,
    gap: 12,
    backgroundColor: ink.white,
    ...appear({ transform: 'scale(0.94)', opacity: 0 }),
  },
  full: { backgroundColor: ink.white, ...appear({ transform: 'translateY(60px)', opacity: 0 }) },
  title: { fontSize: 18, fontWeight: '600', color: ink.text },
  text: { fontSize: 15, lineHeight: 22, color: ink.text },
  small: { fontSize: 13, color: ink.dim },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  button: {
    minHeight: 44,
    paddingHorizontal: 16,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  buttonText: { fontSize: 15, fontWeight: '500', color: ink.accent },
});
