import { observer } from 'mobx-react-lite';
import { ActivityIndicator } from 'react-native';
import { Icon, LoadFailed, Text, WideButton } from '@/components';
import { goBack, replace } from '@/services/navigation';
import type { ScreenProps } from '@/services/routes';
import { colors } from '@/theme';
import { AccountPage, CentredCard, Note } from '../common/AccountPage';
import { useController, useLoginRequired } from '../common/hooks';
import { InfoRow, InfoRows } from '../common/InfoRow';
import { LoginByScanConfirmController } from './LoginByScanConfirmController';

const Confirmation = observer(({ qrcode }: { qrcode: string }) => {
  const login = useController(() => new LoginByScanConfirmController(qrcode));
  if (login.stage === 'loading') return <ActivityIndicator color={colors.tint} />;
  if (login.stage === 'offline') return <LoadFailed onRetry={login.setup} />;
  if (login.stage === 'expired') {
    const scanAgain = () => replace('LoginByScan');
    return <LoadFailed text="二维码已失效" retryText="重新扫描" onRetry={scanAgain} />;
  }
  const { isBusy } = login.submission;
  return (
    <>
      <CentredCard>
        <Icon icon={login.isPhone ? 'phone_1' : 'pc_1'} size={56} color={colors.tint} />
        <Text text="即将在以下设备登录你的账号" size="18" weight="500" />
      </CentredCard>
      <InfoRows>
        <InfoRow title="设备" value={login.device.device || '未知'} />
        <InfoRow title="地点" value={login.device.location || '未知'} />
      </InfoRows>
      <Note text="如果二维码是别人发给你的，请取消，否则对方将登录你的账号" isWarning />
      <WideButton text="确认登录" disabled={isBusy} onPress={login.confirm} />
      <WideButton type="default" text="取消" disabled={isBusy} onPress={goBack} />
    </>
  );
});

export const LoginByScanConfirmScreen = observer(({ route }: ScreenProps<'LoginByScanConfirm'>) => {
  useLoginRequired();
  const qrcode = route.params?.qrcode ?? '';
  return (
    <AccountPage title="确认登录">
      <Confirmation key={qrcode} qrcode={qrcode} />
    </AccountPage>
  );
});
