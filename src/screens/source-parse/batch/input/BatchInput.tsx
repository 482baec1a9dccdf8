/*
 * Switches the link card between two faces, depending on whether the shared controller holds
 * links. Without links it offers the first paste; with links it shows the list above a footer for
 * clearing, appending and pasting. Both faces use the same card style, so the height stays put
 * when the first link arrives.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors, radius, scale, spacing } from '@/theme';
import { FooterButton, FooterRow } from '../../frame/InputCard';
import { BatchContentController } from '../store/BatchContentController';
import { EmptyBatch } from './EmptyBatch';
import { LinkList } from './LinkList';
import { usePasteLinks } from './usePasteLinks';

/** Shows the links of a batch, or the ways to add some. */
export const BatchInput = observer(() => {
  const controller = BatchContentController.shared();
  const { links, isFull, linkLimit, addLinks, setLinks, tellLimit, editLink } = controller;
  const pasteLinks = usePasteLinks();

  // A first paste is taken whole or not at all: with a limit of 10, a paste of 11 links only calls
  // `tellLimit`.
  const pasteFirst = () =>
    pasteLinks((pasted) => (pasted.length > linkLimit ? tellLimit() : setLinks(pasted)));
  // Hands the links straight to `addLinks`, with no check of their number here.
  const pasteMore = () => pasteLinks(addLinks);
  // Calls `editLink` without an index, which stands for adding rather than changing.
  const append = () => (isFull ? tellLimit() : editLink());

  if (!links.length) {
    return (
      <View style={styles.card}>
        <EmptyBatch onPaste={pasteFirst} />
      </View>
    );
  }
  return (
    <View style={styles.card}>
      <LinkList />
      <FooterRow>
        <FooterButton
          type="assistant"
          icon="delete_gray"
          text="清空"
          onPress={controller.didClearButtonClicked}
        />
        <FooterButton
          type="assistant"
          icon="link_add"
          text="追加链接"
          onPress={append}
          style={styles.pushed}
        />
        <FooterButton
          type="secondary"
          icon="link_6"
          text="粘贴链接"
          onPress={pasteMore}
          style={styles.outlined}
        />
      </FooterRow>
    </View>
  );
});

/**
 * The automatic margin moves the second and third buttons to the right edge.
 */
const styles = StyleSheet.create({
  card: {
    height: 230 * scale,
    padding: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  pushed: { marginLeft: 'auto' },
  outlined: { borderWidth: 0.5, borderColor: colors.tint },
});
