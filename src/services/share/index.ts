export { AliyunAuthStatic } from './aliyunAuth';
export {
  getCachedMobPushChannelId,
  prefetchMobPushChannelId,
  syncMobPushChannelIdToServer,
} from './push';
export {
  ERR_WECHAT_NOT_INSTALLED,
  initMobShareSDK,
  isWechatAppInstalled,
  loginWithPlatform,
} from './wechat';
