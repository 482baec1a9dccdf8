export {
  checkAppLoginQrcodeStatus,
  createAppLoginQrcode,
  fetchUserFullInfo,
  type QrcodeDevice,
  updateAppLoginQrcode,
  userBindPhone,
  userCancelRevoke,
  userLoginSendVerifyCode,
  userQrcodeUpdate,
  userUpdateInfo,
} from './api';
export {
  getLastLoginMethod,
  getLastLoginMethodLabel,
  getLastLoginPhoneBubbleSlot,
  type LoginMethod,
  saveLastLoginMethod,
} from './lastLoginMethod';
export { showAccountLogoffPendingModal, stripRequestIdFromMsg } from './logoffPending';
export type { UserInfo } from './session';
export { UserStore } from './UserStore';
