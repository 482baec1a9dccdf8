import { Text, View } from 'react-native';
import { look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

export const AlertDialog = ({ data, answer }: Shown<'alert'>) => (
  <Frame
    kind="card"
    title={data.title}
    close={() => {
      if (data.cancelable) answer('closed');
    }}
  >
    {!!data.title && <Text style={look.title}>{data.title}</Text>}
    {!!data.message && <Text style={look.text}>{data.message}</Text>}
    <View style={[look.row, { flexWrap: 'wrap', justifyContent: 'flex-end' }]}>
      {data.buttons.map(({ text = '确定' }, index) => (
        <Button key={text} text={text} onPress={() => answer(index)} />
      ))}
    </View>
  </Frame>
);
