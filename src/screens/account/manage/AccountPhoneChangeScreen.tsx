/*
 * Binds a phone number to the account after the user has entered the code sent to it. The route's
 * `phone` decides only about the title and the note with the current number; the request is the
 * same for a first binding and a change. Input and busy state live in one `PhoneCodeForm`.
 */
import { observer } from 'mobx-react-lite';
import { WideButton } from '@/components';
import { goBack } from '@/services/navigation';
import { showToast } from '@/services/overlays';
import { getRejectCode, ResponseCode } from '@/services/request';
import type { ScreenProps } from '@/services/routes';
import { userBindPhone } from '@/services/user';
import { IMG_ACCOUNT_PHONE_CHANGE_BANNER } from '@/theme/pictures';
import { AccountPage, Note } from '../common/AccountPage';
import { useController, useLoginRequired } from '../common/hooks';
import { PhoneCodeFields } from '../common/PhoneCodeFields';
import { PhoneCodeForm } from '../common/PhoneCodeForm';

/**
 * Input is checked before `run`, so a wrong entry never disables the button.
 */
async function bindPhone(form: PhoneCodeForm): Promise<void> {
  if (!form.checkPhoneAndCode()) return;
  await form.submission.run(async (isShown) => {
    try {
      await userBindPhone(form);
      showToast('绑定成功', { type: 'success' });
      // If the user has already left, going back would close a different screen.
      if (isShown()) goBack();
    } catch (error) {
      // A number in use gets its own message; other errors are thrown on for `run` to report. The
      // screen stays open in both cases.
      if (getRejectCode(error) !== ResponseCode.PHONE_ALREADY_USED) throw error;
      showToast('该手机号已绑定其他账号', { type: 'error' });
    }
  });
}

export const AccountPhoneChangeScreen = observer(({ route }: ScreenProps<'AccountPhoneChange'>) => {
  useLoginRequired();
  const form = useController(() => new PhoneCodeForm());
  const phone = route.params?.phone;
  return (
    <AccountPage
      title={phone ? '更换手机号' : '绑定手机号'}
      banner={IMG_ACCOUNT_PHONE_CHANGE_BANNER}
    >
      {!!phone && <Note text={`当前手机号：${phone}`} />}
      <PhoneCodeFields form={form} onSendCode={form.sendCode} />
      <WideButton
        text="确认绑定"
        disabled={form.submission.isBusy}
        onPress={() => bindPhone(form)}
      />
    </AccountPage>
  );
});
