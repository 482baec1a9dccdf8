import { Text, View } from 'react-native';
import { mediaUrl } from '../media.web';

/**
 * Loads a foreign page through the phone, because the browser reveals neither its title nor an
 * error.
 */
export async function inspectPage(uri: string): Promise<{ title: string; refusesFrames: boolean }> {
  const answer = await fetch(mediaUrl(uri));
  if (answer.status === 502) throw new Error('网页无法打开');
  const page = new DOMParser().parseFromString(await answer.text(), 'text/html');
  return { title: page.title, refusesFrames: answer.headers.has('phone-framing') };
}

/** Sandbox permissions of a foreign page: it keeps its origin, unless that is the app's own. */
export const sandboxOf = (uri: string): string =>
  `allow-scripts allow-forms allow-popups${
    new URL(uri).origin === location.origin ? '' : ' allow-same-origin'
  }`;

export const openWindow = (uri: string): void => void window.open(uri, '_blank', 'noopener');

/** Shown instead of a page that forbids being embedded. */
export const UnembeddablePage = ({ uri }: { uri: string }) => (
  <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12 }}>
    <Text>此网页不能在应用内显示</Text>
    <Text role="link" style={{ color: '#1F5FE0' }} onPress={() => openWindow(uri)}>
      打开新窗口
    </Text>
  </View>
);
