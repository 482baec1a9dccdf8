/*
 * Shows a web page under a header with a back button, and swaps the page for a retry view when
 * loading fails.
 */
import { useState } from 'react';
import { BackButton, Header, LoadFailed, Screen } from '@/components';
import { WebPage } from '@/platform/views';
import type { Routes, ScreenProps } from '@/services/routes';
import { $styles } from '@/theme';

export function WebViewScreen({ route: { params } }: ScreenProps<'WebView'>) {
  // The key remounts the page for a new URL, so that the title and the failure flag of the
  // previous one are dropped.
  return <Page key={params?.url} {...params} />;
}

/** Defaults to the page's own title. */
function Page({ url = '', title }: Partial<NonNullable<Routes['WebView']>>) {
  const [ownTitle, setOwnTitle] = useState('');
  // Retrying clears this flag, which mounts a fresh WebPage and so loads the URL again.
  const [hasFailed, setFailed] = useState(false);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <Header title={title || ownTitle} LeftActionComponent={<BackButton />} />
      {hasFailed ? (
        <LoadFailed text="网页打不开，请重试" onRetry={() => setFailed(false)} />
      ) : (
        <WebPage
          source={{ uri: url }}
          // Keeps the first title when the user navigates to other pages.
          onLoad={(page) => setOwnTitle((known) => known || page.title)}
          onError={() => setFailed(true)}
          style={$styles.flex1}
        />
      )}
    </Screen>
  );
}
