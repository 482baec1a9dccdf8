import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { BackButton, Header, Screen } from '@/components';
import { WebPage } from '@/platform/views';
import type { Routes, ScreenProps } from '@/services/routes';

export function WebViewScreen({ route: { params } }: ScreenProps<'WebView'>) {
  return params ? <Page key={params.url} {...params} /> : null;
}

/** Without a title, the page's own serves. */
function Page({ url = '', title }: NonNullable<Routes['WebView']>) {
  const [ownTitle, setOwnTitle] = useState('');
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header
        title={title || ownTitle}
        titleContainerStyle={styles.title}
        LeftActionComponent={<BackButton />}
      />
      <WebPage
        source={{ uri: url }}
        // The first title stays while the user goes on to other pages.
        onLoad={(page) => setOwnTitle((known) => known || page.title)}
        style={styles.page}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  // Centred over the bar, and clear of the buttons at its sides.
  title: { width: 260, left: '50%', marginLeft: -130 },
  page: { flex: 1 },
});
