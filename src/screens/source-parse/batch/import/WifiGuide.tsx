/*
 * Runs the Wi-Fi upload server for as long as the guide is on screen and shows the address to open
 * on another device. Mounting `WifiGuide` starts the shared `WifiTransferService`, and unmounting
 * stops it. The service publishes its state through MobX, which makes `Address` switch from a
 * spinner to the URL once the server runs. Received files go straight from the service to the
 * caller's `onWifiFilePick`.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { ActivityIndicator, Image, ScrollView, StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { quietly } from '@/services/quietly';
import { colors, radius, spacing } from '@/theme';
import { IMG_TEXT_PARSE_GUIDE_WIFI } from '@/theme/pictures';
import { copyLinks } from '../../saving/copySources';
import { GuideCard } from './GuideCard';
import type { WifiUploadPageConfig } from './wifi/pageConfig';
import { WifiTransferService } from './wifi/WifiTransferService';

export interface WifiGuideProps {
  wifiPageConfig: WifiUploadPageConfig;
  /** Called when a file has been received. */
  onWifiFilePick: (path: string, fileName: string) => void;
}

/** Lets other devices connect only while this page is mounted. */
function useTransfer({ wifiPageConfig, onWifiFilePick }: WifiGuideProps): void {
  // The server keeps the callback it was started with, so it gets a stable function that looks up
  // the latest one here. Otherwise a file could reach the callback of an outdated render.
  const receive = useRef(onWifiFilePick);
  receive.current = onWifiFilePick;
  useEffect(() => {
    const take = (path: string, fileName: string) => receive.current(path, fileName);
    quietly(WifiTransferService.start(take, { pageConfig: wifiPageConfig }));
    // When the config changes, React runs this before the effect starts the server again. The
    // service queues both calls, so they need no waiting here. Configs are compared by identity:
    // an object created anew on each render would restart the server each time.
    return () => quietly(WifiTransferService.stop());
  }, [wifiPageConfig]);
}

/**
 * Has to be an observer, as the values come from the service and not from props. Being separate,
 * it re-renders without the rest of the guide.
 */
const Address = observer(() => {
  const { isRunning, serverUrl } = WifiTransferService;
  if (!isRunning) {
    return (
      <View style={styles.starting}>
        <ActivityIndicator size="small" color={colors.tint} />
        <Text text="正在启动服务..." size="14" style={styles.dim} />
      </View>
    );
  }
  return (
    <>
      <View style={styles.address}>
        <Text text={serverUrl} size="16" weight="600" selectable />
      </View>
      <Button
        text="复制网址"
        type="primary-linear-gradient"
        textProps={{ weight: '600' }}
        radius={radius.$12}
        onPress={() => copyLinks([serverUrl])}
        style={styles.copy}
      />
    </>
  );
});

export function WifiGuide(props: WifiGuideProps) {
  useTransfer(props);
  return (
    <ScrollView showsVerticalScrollIndicator={false}>
      <GuideCard>
        <Image source={IMG_TEXT_PARSE_GUIDE_WIFI} resizeMode="contain" style={styles.picture} />
        <Text
          text={'1、将当前手机与其他设备连接上同一网络\n2、其他设备使用浏览器访问下方网址'}
          size="14"
          style={styles.steps}
        />
        <Text
          text="注意：请保持 App 不被切入后台，且弹窗不被关闭，否则无法访问"
          size="13"
          style={styles.warning}
        />
        <Address />
      </GuideCard>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  picture: { width: '100%', height: 120 },
  steps: { lineHeight: 22 },
  warning: { lineHeight: 20, color: colors.tint },
  starting: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.$8,
    paddingVertical: spacing.$24,
  },
  dim: { color: colors.textDim },
  address: {
    alignItems: 'center',
    paddingVertical: spacing.$14,
    borderWidth: 1,
    borderColor: colors.tint,
    borderRadius: radius.$12,
    backgroundColor: colors.tint10,
  },
  copy: { height: 44 },
});
