/*
 * Shows the user's profile, the account bindings, links to the terms and to account deletion, and
 * a logout button. The bindings are loaded whenever the screen gains focus, so a number changed on
 * the next screen is up to date on return.
 */
import { useFocusEffect } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback } from 'react';
import { WideButton } from '@/components';
import { navigate } from '@/services/navigation';
import { toPrivacy, toUserAgreement } from '@/services/webPages';
import { colors } from '@/theme';
import { AccountPage } from '../common/AccountPage';
import { useController, useLoginRequired } from '../common/hooks';
import { InfoRow, InfoRows } from '../common/InfoRow';
import { AccountManageController } from './AccountManageController';
import { Profile } from './Profile';

const Bindings = observer(({ account }: { account: AccountManageController }) => {
  // Until the list is known, both rows show the same text. After a failure, a tap on either loads
  // again.
  if (!account.bindings) {
    const unknown = account.hasFailed
      ? { value: '加载失败，请重试', onPress: account.load }
      : { value: '加载中...' };
    return ['手机号', '微信'].map((title) => <InfoRow key={title} title={title} {...unknown} />);
  }
  const phone = account.bindingOf('phone')?.display_name;
  // The binding itself is kept, not just its name: one with an empty name still counts as bound,
  // while a phone without a name is shown as not bound.
  const wechat = account.bindingOf('wechat');
  return (
    <>
      <InfoRow
        title="手机号"
        value={phone || '未绑定'}
        onPress={() => navigate('AccountPhoneChange', { phone })}
      />
      <InfoRow title="微信" value={wechat ? wechat.display_name || '已绑定' : '未绑定'} />
    </>
  );
});

export const AccountManageScreen = observer(() => {
  useLoginRequired();
  const account = useController(() => new AccountManageController());
  // `void` keeps the promise from being returned, since an effect may return only a cleanup
  // function. Without the stable callback, each render would load again.
  useFocusEffect(useCallback(() => void account.load(), []));
  return (
    <AccountPage title="账号管理">
      <Profile />
      <InfoRows>
        <Bindings account={account} />
      </InfoRows>
      <InfoRows>
        <InfoRow title="用户协议" onPress={toUserAgreement} />
        <InfoRow title="隐私政策" onPress={toPrivacy} />
        <InfoRow title="注销账号" onPress={() => navigate('AccountLogoff')} />
      </InfoRows>
      <WideButton
        type="default"
        text="退出登录"
        textProps={{ weight: '500', style: { color: colors.error } }}
        onPress={account.askToLogOut}
      />
    </AccountPage>
  );
});
