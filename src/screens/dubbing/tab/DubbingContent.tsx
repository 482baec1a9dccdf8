/*
 * Lays out the writing page: the voice card on top, the editor in a panel, and below it either the
 * content for the closed keyboard or the keyboard toolbar. The editor reports its events to the
 * shared store, which in turn reaches the editor through the ref it is given here. The toolbar
 * controller decides which of the surrounding parts are mounted.
 */
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { quietly } from '@/services/quietly';
import { $styles, colors, radius, spacing } from '@/theme';
import { offerKeptEdit } from '../cloud-scripts/offerKeptEdit';
import { Editor, SCRIPT_PLACEHOLDER } from '../editor/Editor';
import { KeyboardToolBarController } from '../keyboard-toolbar/KeyboardToolBarController';
import { KeyboardToolbar, useToolbarHeight } from '../keyboard-toolbar/KeyboardToolbar';
import { CONTENT_LIMIT } from '../script/limit';
import { DubbingContentController } from '../workspace/DubbingContentController';
import { BottomContent } from './BottomContent';
import { CurrentAnchorCard } from './CurrentAnchorCard';

const EditorContent = observer(() => {
  const store = DubbingContentController.shared();
  const toolbarHeight = useToolbarHeight();
  // Reserves the height of the toolbar while it is visible, so that the last lines of the script
  // don't end up behind it.
  const marginBottom = KeyboardToolBarController.shared().isToolbarVisible ? toolbarHeight : 0;
  return (
    <View style={[styles.editor, { marginBottom }]}>
      <Editor
        ref={store.editorRef}
        placeholder={SCRIPT_PLACEHOLDER}
        limit={CONTENT_LIMIT}
        onWebviewLoad={() => store.didEditorLoad()}
        onTextChange={store.setText}
        onOverflow={() => store.didEditorOverflow()}
        onInsertLineBreak={(index) => store.didEditorInsertLineBreak(index)}
        onFocus={() => store.setEditorFocus(true)}
        onBlur={() => store.setEditorFocus(false)}
      />
    </View>
  );
});

/** Page for writing the script. */
export const DubbingContent = observer(() => {
  // Two separate flags: the voice card follows the visibility of the toolbar, whereas the bottom
  // content waits for hasToolbarLeft before it mounts and begins to fade in.
  const { isToolbarVisible, hasToolbarLeft } = KeyboardToolBarController.shared();
  // Runs once per mount. The store is set up before the kept edit is offered, and the effect
  // doesn't wait for that offer. Unmounting unloads the store.
  useEffect(() => {
    const store = DubbingContentController.shared();
    store.setup();
    quietly(offerKeptEdit());
    return () => store.unload();
  }, []);
  return (
    <View style={$styles.flex1}>
      {!isToolbarVisible && <CurrentAnchorCard />}
      <View style={styles.panel}>
        <EditorContent />
        {hasToolbarLeft && <BottomContent />}
      </View>
      <KeyboardToolbar />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: {
    flex: 1,
    marginTop: spacing.$8,
    borderTopLeftRadius: radius.$20,
    borderTopRightRadius: radius.$20,
    backgroundColor: colors.white,
  },
  editor: { flex: 1, paddingTop: spacing.$12, paddingHorizontal: spacing.$16 },
});
