/*
 * Creates one animated value per mounted component; later changes of `initial` have no effect.
 */
import { useState } from 'react';
import { Animated } from 'react-native-web';

export const useAnimatedValue = (initial: number) => useState(() => new Animated.Value(initial))[0];
