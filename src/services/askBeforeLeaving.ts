import { goBack } from './navigation';
import { showConfirmModal } from './overlays';

/** Asks before leaving without saving. Returns true, so that a `beforeBack` can end with it. */
export function askBeforeLeaving(leave = goBack): true {
  void showConfirmModal({
    title: '提示',
    description: '当前编辑内容尚未保存，确定要退出吗？',
    confirmButtonText: '确定',
    cancelButtonText: '取消',
    onConfirm: leave,
  });
  return true;
}
