/*
 * Opens a URL within the app's page or hands it to the browser. Web addresses are shown in an
 * embedded page under a bar with their title; others get a small sheet that asks first. In both,
 * opening the URL outside also closes the dialog.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { WebPage } from '../views/WebPage.web';
import { isWebAddress } from '../views/webPageProps';
import { ink, look } from './look.web';
import { Button, Frame } from './parts.web';
import type { Shown } from './shownDialog.web';

/** Replaces the app that would open a URL, such as the browser or the dialler. */
export function WebWindow({ data: { url, title }, answer }: Shown<'web'>) {
  // The loaded page's own title, empty until it has loaded. It is used only if the caller gave
  // none; until then the host is shown.
  const [found, setFound] = useState('');
  const close = () => answer('closed');
  const open = () => {
    window.open(url, '_blank', 'noopener');
    close();
  };
  // For links such as tel:123 there is no page to embed. The sheet shows 123, without the scheme,
  // and the browser passes the full URL on.
  if (!isWebAddress(url)) {
    return (
      <Frame title={url} close={close}>
        <Text style={look.title}>{url.replace(/^\w+:/, '')}</Text>
        <Button main text="打开" onPress={open} />
        <Button text="取消" onPress={close} />
      </Frame>
    );
  }
  return (
    <Frame kind="full" title={title || url} close={close}>
      <View style={[look.row, { padding: 12, borderBottomWidth: 1, borderColor: ink.line }]}>
        <View style={{ flex: 1 }}>
          <Text numberOfLines={1} style={look.text}>
            {title || found || new URL(url).host}
          </Text>
          <Text numberOfLines={1} style={look.small}>
            {url}
          </Text>
        </View>
        <Button text="新窗口" onPress={open} />
        <Button text="关闭" onPress={close} />
      </View>
      <WebPage source={{ uri: url }} style={{ flex: 1 }} onLoad={(page) => setFound(page.title)} />
    </Frame>
  );
}
