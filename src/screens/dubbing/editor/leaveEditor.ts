import { goBack, isActiveRoute } from '@/services/navigation';
import type { RouteName } from '@/services/routes';
import { confirmLeaving } from '../components/notices';
import type { EditorHandle } from './EditorLink';

/**
 * Goes back from the screen, after a confirmation if the text has changed. The editor reports the
 * last words, such as those of an input method, only when it has lost the focus.
 */
export async function leaveEditor(
  screen: RouteName,
  editor: EditorHandle | null,
  isChanged: () => boolean,
  description: string,
): Promise<void> {
  editor?.hideKeyboard();
  await editor?.getContents();
  if (!isActiveRoute(screen)) return;
  if (isChanged()) confirmLeaving(description);
  else goBack();
}
