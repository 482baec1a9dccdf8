import { Text, View } from 'react-native';
import { mediaUrl } from '../media.web';

/** Of a page of others the browser tells neither title nor failure, so the phone looks at it. */
export async function lookAt(uri: string): Promise<{ title: string; refusesFrames: boolean }> {
  const answer = await fetch(mediaUrl(uri));
  if (answer.status === 502) throw new Error('网页无法打开');
  const page = new DOMParser().parseFromString(await answer.text(), 'text/html');
  return { title: page.title, refusesFrames: answer.headers.has('phone-framing') };
}

/** A page of others keeps its own origin; one that names the app's own address gets none. */
export const rightsOf = (uri: string): string =>
  `allow-scripts allow-forms allow-popups${
    new URL(uri).origin === location.origin ? '' : ' allow-same-origin'
  }`;

export const openWindow = (uri: string): void => void window.open(uri, '_blank', 'noopener');

/** In place of a page that lets nobody show it inside another one. */
export const Elsewhere = ({ uri }: { uri: string }) => (
  <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 }}>
    <Text>此网页不能在应用内显示</Text>
    <Text role="link" style={{ color: '#1F5FE0' }} onPress={() => openWindow(uri)}>
      打开新窗口
    </Text>
  </View>
);
