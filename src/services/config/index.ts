export {
  type AppVersionInfo,
  fetchFeatureRecommend,
  fetchScanLoginConfig,
  type OssInfo,
} from './api';
export { CommonConfigStore } from './CommonConfigStore';
export { LaunchImageStore } from './LaunchImageStore';
export { MainConfigStore } from './MainConfigStore';
