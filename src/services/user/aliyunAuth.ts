const unsupported = async (): Promise<never> => {
  throw new Error('号码认证仅支持 iOS');
};

/**
 * One-tap login with the number of the phone's SIM card, a service that this platform does not
 * support.
 */
export const AliyunAuthStatic = {
  isSupported: (): boolean => false,
  setSameAccountLoginVisible: (_visible: boolean): void => {},
  setAuthSDKInfo: (_info: object): Promise<void> => unsupported(),
  accelerateLoginPage: (_timeout = 3): Promise<void> => unsupported(),
  getLoginToken: (_timeout = 3): Promise<{ token: string }> => unsupported(),
  accelerateVerify: (_timeout = 3): Promise<void> => unsupported(),
  getVerifyToken: (_timeout = 3): Promise<{ token: string }> => unsupported(),
  checkEnvAvailable: (_type: number): Promise<void> => unsupported(),
  quitLoginPage: (_animated = true): Promise<void> => unsupported(),
};
