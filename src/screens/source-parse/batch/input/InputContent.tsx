/*
 * Lets the user fill and change the list of links that the shared controller holds. An empty list
 * shows the paste and import choices, a filled one the links with a footer of three buttons.
 * Pasting goes through `usePasteLinks`, which reads the clipboard and passes on the lines with
 * valid links, while appending opens the edit dialog through `editLink`.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '@/components';
import { platformSizes } from '@/screens/download';
import { colors, radius, scale, spacing } from '@/theme';
import { BatchContentController } from '../BatchContentController';
import { EmptyFace } from './EmptyFace';
import { editLink } from './editLink';
import { LinkList } from './LinkList';
import { usePasteLinks } from './usePasteLinks';

const { iconSize, textSize } = platformSizes.sourceParseInputFooter;

/**
 * Narrows the button's props to those that differ between the footer's buttons.
 */
type FooterButtonProps = Pick<ButtonProps, 'type' | 'text' | 'onPress' | 'style'> & {
  icon: 'delete_gray' | 'link_add' | 'link_6';
};

/**
 * The shared sizes follow the spread, so a caller can't override them; the caller's style comes
 * last and wins over the common one.
 */
const FooterButton = ({ icon, style, ...rest }: FooterButtonProps) => (
  <Button
    {...rest}
    textProps={{ size: textSize, weight: '500' }}
    iconProps={{ icon, size: iconSize }}
    radius={radius.$8}
    style={[styles.button, style]}
  />
);

/** Takes the links of a batch: a list of them, or the ways to bring some in. */
export const InputContent = observer(() => {
  const controller = BatchContentController.shared();
  const { links, isFull, linkLimit, addLinks, setLinks, tellLimit } = controller;
  const pasteLinks = usePasteLinks();

  // More links than the limit are refused as a whole, so nothing is cut off silently. A paste of
  // exactly `linkLimit` links still goes through.
  const pasteFirst = () =>
    pasteLinks((pasted) => (pasted.length > linkLimit ? tellLimit() : setLinks(pasted)));
  const pasteMore = () => pasteLinks(addLinks);
  // With no index, `editLink` sets the edited index to undefined and the dialog opens for new
  // links.
  const append = () => (isFull ? tellLimit() : editLink());

  // This return has to stay below the hooks, which must run in the same order on every render.
  if (!links.length) {
    return (
      <View style={styles.card}>
        <EmptyFace onPaste={pasteFirst} />
      </View>
    );
  }
  return (
    <View style={styles.card}>
      <LinkList />
      <View style={styles.footer}>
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
      </View>
    </View>
  );
});

/**
 * The fixed height leaves the list the space above the footer, so many links scroll inside the
 * card.
 */
const styles = StyleSheet.create({
  card: {
    height: 230 * scale,
    padding: spacing.$12,
    borderRadius: radius.$16,
    backgroundColor: colors.white,
  },
  footer: { flexDirection: 'row', alignItems: 'center', gap: spacing.$8, marginTop: spacing.$8 },
  button: { height: 30, paddingHorizontal: spacing.$10 },
  pushed: { marginLeft: 'auto' },
  outlined: { borderWidth: 0.5, borderColor: colors.tint },
});
