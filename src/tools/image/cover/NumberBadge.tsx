/*
 * Draws a piece's number as an SVG badge in one of several preset looks. A look supplies the font
 * size and, where wanted, a background, gradient, outline and number format; NumberBadge fills in
 * defaults for the rest. Everything lies around the origin of a 48-unit view box, so the drawing
 * scales with its container.
 */
import type { ReactNode } from 'react';
import Svg, { Circle, LinearGradient, Path, Rect, Stop, Text } from 'react-native-svg';
import { twoDigits } from '@/services/formatters';
import { colors } from '@/theme';

const { white, tint, text: ink } = colors;
/**
 * Refers to the gradient that NumberBadge defines from `shade`, so a look that fills with this
 * needs a `shade` as well.
 */
const SHADED = 'url(#shade)';

/**
 * Starts at minus half its size to be centred on the origin: 46 × 24 reaches from -23 to 23 and
 * from -12 to 12.
 */
const box = (width: number, height: number, rx: number, fill = SHADED, opacity = 1) => (
  <Rect
    x={-width / 2}
    y={-height / 2}
    width={width}
    height={height}
    rx={rx}
    fill={fill}
    opacity={opacity}
  />
);

interface Look {
  ground?: ReactNode;
  /** Top and bottom colour of a gradient. */
  shade?: [string, string];
  size: number;
  color?: string;
  outline?: string;
  /**
   * Moves the number up by this many view box units.
   */
  lift?: number;
  format?(number: number): string;
}

/** Styles for the choices in the sheet, in a 48 × 48 square around the origin. */
const LOOKS: Look[] = [
  // The outline keeps it readable on a dark photo.
  { size: 34, color: ink, outline: white },
  { size: 34, outline: ink },
  { size: 34, outline: tint },
  { size: 24, ground: <Circle r={19} fill={SHADED} />, shade: ['#6BB6FF', tint] },
  { size: 24, ground: <Circle r={18} fill={white} stroke={tint} strokeWidth={2.6} />, color: tint },
  { size: 24, ground: box(38, 38, 10, ink, 0.6) },
  { size: 24, ground: box(38, 38, 10), shade: ['#FF9270', colors.error] },
  {
    size: 19,
    ground: box(42, 27, 13.5),
    shade: ['#ABA0FF', '#7C6BFF'],
    format: twoDigits,
  },
  {
    size: 21,
    lift: 5,
    shade: ['#FFB070', '#FF8A3D'],
    ground: <Path d="M-15-20h30v34a2 2 0 0 1-3 1.7L0 9-12 15.7a2 2 0 0 1-3-1.7z" fill={SHADED} />,
  },
  {
    size: 22,
    shade: ['#FFDC73', '#FF9F2E'],
    ground: (
      <>
        <Circle r={19} fill={SHADED} />
        <Circle r={15} fill="none" stroke={white} strokeOpacity={0.7} strokeWidth={1.5} />
      </>
    ),
  },
  {
    size: 15,
    ground: box(46, 24, 6),
    shade: ['#D3E8FF', '#A9D0FF'],
    color: tint,
    format: (n) => `NO.${n}`,
  },
];

/** Number of a piece. Fills its square container. */
export function NumberBadge({ number, look }: { number: number; look: number }) {
  // `look` must be an index within LOOKS, as destructuring undefined would throw.
  const {
    ground,
    shade,
    color = white,
    outline,
    lift = 0,
    format = String,
    ...rest
  } = LOOKS[look]!;
  // Two digits need to fit as well.
  const fontSize = rest.size * (number > 9 ? 0.84 : 1);
  // `y` is the baseline, so it lies below the centre to make the digits look centred: size 34
  // gives 12.24 for one digit and, shrunk to 28.56, about 10.28 for two.
  const letters = {
    fontSize,
    y: fontSize * 0.36 - lift,
    fontWeight: '900',
    fontFamily: 'sans-serif',
    textAnchor: 'middle',
  } as const;
  // The outline comes first, so that the filled number covers the inner half of its stroke.
  return (
    <Svg width="100%" height="100%" viewBox="-24 -24 48 48">
      {shade && (
        <LinearGradient id="shade" x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={shade[0]} />
          <Stop offset="1" stopColor={shade[1]} />
        </LinearGradient>
      )}
      {ground}
      {outline && (
        <Text {...letters} stroke={outline} strokeWidth={5} strokeLinejoin="round">
          {format(number)}
        </Text>
      )}
      <Text {...letters} fill={color}>
        {format(number)}
      </Text>
    </Svg>
  );
}
