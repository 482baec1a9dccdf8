/*
 * Renders an alert as a card and answers with the index of the pressed button, or with "closed"
 * when a cancelable alert is dismissed.
 */
import { Text, View } from 'react-native';
import { look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

const inLine = { flexWrap: 'wrap', justifyContent: 'flex-end' } as const;
/**
 * Applies from three buttons on: they stand one below the other, stretched to the full width.
 */
const stacked = { flexDirection: 'column', alignItems: 'stretch' } as const;

export const AlertDialog = ({ data, answer }: Shown<'alert'>) => (
  <Frame
    kind="card"
    title={data.title}
    close={() => {
      // Without `cancelable`, a close request gives no answer.
      if (data.cancelable) answer('closed');
    }}
  >
    {!!data.title && <Text style={look.title}>{data.title}</Text>}
    {!!data.message && <Text style={look.text}>{data.message}</Text>}
    <View style={[look.row, data.buttons.length > 2 ? stacked : inLine]}>
      {data.buttons.map(({ text = '确定', style }, index) => (
        <Button
          key={text}
          text={text}
          destructive={style === 'destructive'}
          onPress={() => answer(index)}
        />
      ))}
    </View>
  </Frame>
);
