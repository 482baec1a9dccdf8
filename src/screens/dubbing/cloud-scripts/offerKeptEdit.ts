import { navigate } from '@/services/navigation';
import { showNotice } from '../components/notices';
import { DubbingContentController } from '../workspace/DubbingContentController';

/** Offers the draft of the edit screen that the app was ended with. */
export async function offerKeptEdit(): Promise<void> {
  const { scripts } = DubbingContentController.shared();
  if (!scripts.findKeptEdit()) await scripts.releaseOrphanedEdits();
  const script = scripts.findKeptEdit();
  if (!script) return;
  showNotice('上次编辑的脚本还没有保存，要继续编辑吗？', {
    cancelButtonText: '暂不',
    confirmButtonText: '继续编辑',
    onCancel: scripts.putOffKeptEdits,
    onConfirm: () => navigate('DubbingScriptEdit', { script }),
  });
}
