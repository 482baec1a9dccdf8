/*
 * Shows the script editor and connects its events to the shared controller, which holds the text
 * and saves it. The route may carry a script, and without one a new script is written.
 */
import { useEffect } from 'react';
import { Screen } from '@/components';
import type { ScreenProps } from '@/services/routes';
import { SaveHeader } from '../components/SaveHeader';
import { Editor, SCRIPT_PLACEHOLDER } from '../editor/Editor';
import { EditorCard } from '../editor/EditorCard';
import { DubbingScriptEditController } from './DubbingScriptEditController';

export function DubbingScriptEditScreen({ route }: ScreenProps<'DubbingScriptEdit'>) {
  const controller = DubbingScriptEditController.shared();
  // Runs once per visit, so the script is taken from the route only at the start. The editor gets
  // its text later, when its web view has loaded.
  useEffect(() => {
    controller.setup(route.params?.script);
    return () => controller.unload();
  }, []);
  return (
    <Screen safeAreaEdges={['bottom']}>
      <SaveHeader
        title="编辑脚本"
        leaveBy="back"
        beforeBack={() => controller.didBackButtonClicked()}
        onSave={() => controller.didSaveButtonClicked()}
      />
      <EditorCard>
        <Editor
          ref={controller.editorRef}
          placeholder={SCRIPT_PLACEHOLDER}
          onWebviewLoad={() => controller.didEditorLoaded()}
          onTextChange={(text) => controller.didEditorTextChange(text)}
        />
      </EditorCard>
    </Screen>
  );
}
