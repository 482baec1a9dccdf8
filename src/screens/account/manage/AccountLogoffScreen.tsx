/*
 * Asks for confirmation and then requests the deletion of the account. The request runs in a
 * `Submission`, which ignores a second one meanwhile, disables the button through `isBusy` and
 * reports a failure.
 */
import { observer } from 'mobx-react-lite';
import { WideButton } from '@/components';
import { popToTop } from '@/services/navigation';
import { showConfirmModal, showToast } from '@/services/overlays';
import { UserStore } from '@/services/user';
import { IMG_ACCOUNT_LOGOFF_BANNER } from '@/theme/pictures';
import { AccountPage, Note } from '../common/AccountPage';
import { useController, useLoginRequired } from '../common/hooks';
import { Submission } from '../common/Submission';
import { Profile } from './Profile';

/**
 * If `userLogoff` rejects, the steps after it are skipped and `run` shows the error. The success
 * message appears even if the screen was closed meanwhile, but navigation is then left alone.
 */
async function deleteAccount(isShown: () => boolean): Promise<void> {
  await UserStore.shared().userLogoff();
  if (isShown()) popToTop();
  showToast('注销成功', { type: 'success' });
}

export const AccountLogoffScreen = observer(() => {
  useLoginRequired();
  const { isBusy, run } = useController(() => new Submission());
  const ask = () =>
    showConfirmModal({
      type: 'danger',
      title: '确定要注销账号吗？',
      description: '注销完成后无法恢复',
      cancelButtonText: '取消',
      confirmButtonText: '确认注销',
      onConfirm: () => void run(deleteAccount),
    });
  return (
    <AccountPage title="注销账号" banner={IMG_ACCOUNT_LOGOFF_BANNER}>
      <Profile />
      <Note text="提交后账号进入注销等待期，期间重新登录可放弃注销。注销完成后，账号、积分和云端记录将无法恢复。" />
      <WideButton type="danger" text="申请注销" disabled={isBusy} onPress={ask} />
    </AccountPage>
  );
});
