/*
 * Opens the board, the shooting or the floating prompter for a word. The first two get the caption
 * directly, while the floating one needs a permission and also uses the word list of the store.
 * launchPrompter returns nothing to wait for, and a rejected call ends in reportFailure.
 */
import { showConfirmModal } from '@/services/overlays';
import { checkFloatWindowPermission, requestFloatWindowPermission } from '@/services/permissions';
import { quietly } from '@/services/quietly';
import { reportFailure } from '@/services/request';
import { UserStore } from '@/services/user';
import { getSelectedCaptionForFloatOpen, prompter, toCaption } from '../store/captions';
import { PromptStore } from '../store/PromptStore';
import type { PromptWord } from '../store/words';

/**
 * A new kind also needs an entry in launchPrompter and in the EVENTS of PromptScreen.
 */
export type PrompterKind = 'board' | 'shoot' | 'float';

/** Returns false without the permission. The user has to tap again after granting it. */
async function mayFloat(): Promise<boolean> {
  if (await checkFloatWindowPermission()) return true;
  showConfirmModal({
    title: '权限未开启',
    description: '需要开启悬浮窗权限，才能使用该功能',
    confirmButtonText: '开启悬浮窗',
    onConfirm: () => quietly(requestFloatWindowPermission()),
  });
  // Returned without waiting for the dialog.
  return false;
}

/** Loads all words of a logged-in user. */
export async function loadAllWords(): Promise<void> {
  if (UserStore.shared().isLogin) await PromptStore.shared().ensureAllWordsLoadedForFloatPrompt();
}

async function handlePromptFloat(word: PromptWord, loadsWords: boolean): Promise<void> {
  if (!(await mayFloat())) return;
  // Has to finish before wordList is read below. Coming after the permission check, it loads
  // nothing for a launch that can't go on.
  if (loadsWords) await loadAllWords();
  const { wordList } = PromptStore.shared();
  await prompter?.openPromptFloat([getSelectedCaptionForFloatOpen(toCaption(word), wordList)]);
}

/**
 * loadsWords matters only for 'float'. Callers that load the words themselves turn it off.
 */
export function launchPrompter(kind: PrompterKind, word: PromptWord, { loadsWords = true } = {}) {
  const open = {
    board: () => prompter?.openPromptBoard(toCaption(word)),
    shoot: () => prompter?.openPromptShoot(toCaption(word)),
    float: () => handlePromptFloat(word, loadsWords),
  }[kind];
  // Without a prompter module, board and shoot return undefined, and the optional call skips the
  // catch.
  open()?.catch((error) => reportFailure(error, '无法打开提词器'));
}
