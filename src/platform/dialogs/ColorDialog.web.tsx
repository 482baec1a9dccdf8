import { useState } from 'react';
import { Text, View } from 'react-native';
import { type Hsl, toHex, toHsl } from './colors.web';
import { look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

const lines = [
  { name: '色相', most: 360 },
  { name: '饱和度', most: 100 },
  { name: '亮度', most: 100 },
];

export function ColorDialog({ data, answer }: Shown<'color'>) {
  const [color, setColor] = useState(() => toHsl(data.color));
  const set = (index: number, value: number) =>
    setColor(color.map((part, at) => (at === index ? value : part)) as Hsl);
  const track = (index: number) => {
    const stops = [0, 1, 2, 3, 4, 5, 6].map((step) =>
      toHex(color.map((part, at) => (at === index ? (step / 6) * lines[at]!.most : part)) as Hsl),
    );
    return `linear-gradient(to right, ${stops.join(', ')})`;
  };
  return (
    <Frame kind="card" title="选择颜色" close={() => answer('closed')}>
      <Text style={look.title}>选择颜色</Text>
      <View style={[look.row, { height: 56 }]}>
        <View
          style={{ flex: 1, height: '100%', borderRadius: 12, backgroundColor: toHex(color) }}
        />
        <Text style={[look.text, { width: 80, textAlign: 'center' }]}>{toHex(color)}</Text>
      </View>
      {lines.map(({ name, most }, index) => (
        <View key={name}>
          <Text style={look.small}>{name}</Text>
          <input
            type="range"
            aria-label={name}
            max={most}
            value={color[index]}
            onChange={({ target }) => set(index, Number(target.value))}
            style={{
              width: '100%',
              height: 18,
              margin: '6px 0',
              borderRadius: 9,
              appearance: 'none',
              accentColor: '#fff',
              background: track(index),
            }}
          />
        </View>
      ))}
      <View style={[look.row, { justifyContent: 'flex-end' }]}>
        <Button text="取消" onPress={() => answer('closed')} />
        <Button main text="确定" onPress={() => answer(toHex(color))} />
      </View>
    </Frame>
  );
}
