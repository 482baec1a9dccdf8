/*
 * Checks that the login controller holds each action back until the user agrees, and that a double
 * tap sends one request. The services are mocked, so an action shows up as a call of one of the
 * functions in `requests`.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { MainConfigStore } from '@/services/config';
import { LoginController } from './LoginController';

/**
 * The keys must be names of controller methods, because the first test calls `login[tap]()` and
 * then looks at the mock of the same name.
 */
const requests = vi.hoisted(() => ({
  sendCode: vi.fn(async () => {}),
  logInByPhone: vi.fn(async () => {}),
  logInByWechat: vi.fn(async () => {}),
  logInByOtherDevice: vi.fn(),
}));
vi.mock('@/services/navigation', () => ({
  navigate: requests.logInByOtherDevice,
  isActiveRoute: () => false,
}));
vi.mock('@/services/user', () => ({
  userLoginSendVerifyCode: requests.sendCode,
  saveLastLoginMethod() {},
  UserStore: {
    shared: () => ({
      userLoginByPhone: requests.logInByPhone,
      userLoginByWechat: requests.logInByWechat,
    }),
  },
}));
vi.mock('./announceLogin', () => ({ announceLogin() {} }));

/**
 * A timer fires after the queued promise callbacks, including those they add.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
let login: LoginController;

beforeEach(() => {
  vi.clearAllMocks();
  // Has to come before the constructor, which reads it once for the initial `hasAgreed`.
  MainConfigStore.shared().isReviewing = true;
  login = new LoginController();
  login.form.setPhone('13800001234');
  login.form.setCode('1234');
  return () => login.unload();
});

it.each(Object.keys(requests) as (keyof typeof requests)[])(
  'in review mode, %s sends nothing until the user has agreed',
  async (tap) => {
    // Refusal has to come first: after an agreement `hasAgreed` would stay true and the next tap
    // would open no dialog.
    for (const hasAgreed of [false, true]) {
      login[tap]();
      expect([login.isAskingConsent, requests[tap].mock.calls.length]).toEqual([true, 0]);
      login.setAgreed(hasAgreed);
      login.closeConsentDialog();
      login.didConsentDialogHide();
      await settle();
      expect(requests[tap]).toHaveBeenCalledTimes(hasAgreed ? 1 : 0);
    }
  },
);

it('sends one login request for a double tap', async () => {
  login.setAgreed(true);
  login.logInByPhone();
  login.logInByPhone();
  await settle();
  expect(requests.logInByPhone).toHaveBeenCalledOnce();
});
