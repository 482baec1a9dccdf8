/*
 * Lets the user mix a colour with three sliders and answers with its hex value. The state holds
 * hue, saturation and lightness; the swatch, the label, the slider backgrounds and the final
 * answer are derived from it on each render. Cancelling or closing answers 'closed' and drops the
 * mixed colour.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { hexToHsl, hslToHex } from '../hsl';
import { look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

const lines = [
  { key: 'h', name: '色相', most: 360 },
  { key: 's', name: '饱和度', most: 100 },
  { key: 'l', name: '亮度', most: 100 },
] as const;

export function ColorDialog({ data, answer }: Shown<'color'>) {
  // Kept as HSL, not hex, because a grey hex has no hue: dragging the saturation to 0 and back
  // would otherwise lose the chosen hue.
  const [color, setColor] = useState(() => hexToHsl(data.color));
  const hex = hslToHex(color);
  // Paints a slider with the colours it would give while the other two values stay put. Seven
  // stops put the hue at 0, 60, 120 and so on up to 360; between those points RGB changes
  // linearly, as the gradient does.
  const track = ({ key, most }: (typeof lines)[number]) => {
    const stops = [0, 1, 2, 3, 4, 5, 6].map((step) =>
      hslToHex({ ...color, [key]: (step / 6) * most }),
    );
    return `linear-gradient(to right, ${stops.join(', ')})`;
  };
  return (
    <Frame kind="card" title="选择颜色" close={() => answer('closed')}>
      <Text style={look.title}>选择颜色</Text>
      <View style={[look.row, { height: 56 }]}>
        <View style={{ flex: 1, height: '100%', borderRadius: 12, backgroundColor: hex }} />
        <Text style={[look.text, { width: 80, textAlign: 'center' }]}>{hex}</Text>
      </View>
      {lines.map((line) => (
        <View key={line.key}>
          <Text style={look.small}>{line.name}</Text>
          <input
            type="range"
            aria-label={line.name}
            max={line.most}
            value={color[line.key]}
            onChange={({ target }) => setColor({ ...color, [line.key]: Number(target.value) })}
            style={{
              width: '100%',
              height: 18,
              margin: '6px 0',
              borderRadius: 9,
              appearance: 'none',
              accentColor: '#fff',
              background: track(line),
            }}
          />
        </View>
      ))}
      <View style={[look.row, { justifyContent: 'flex-end' }]}>
        <Button text="取消" onPress={() => answer('closed')} />
        <Button main text="确定" onPress={() => answer(hex)} />
      </View>
    </Frame>
  );
}
