/*
 * Holds the server's feature switches as MobX state. Until an answer comes, the fields have their
 * defaults, or the stored value in the case of the splash switch. `getConfig` hands the answer to
 * `take`, which goes through the setters because two of them do more than assign: one stores its
 * value, the other informs the login service.
 */
import { makeAutoObservable } from 'mobx';
import { single } from '../single';
import { getStorage, setStorage } from '../storage';
import { AliyunAuthStatic } from '../user/aliyunAuth';
import { type AppVersionInfo, type CommonConfig, fetchCommonConfig } from './api';

/**
 * Feature switches that the server sends at every start. Only the splash switch is stored for the
 * next start.
 */
export class CommonConfigStore {
  static readonly shared = single(() => new CommonConfigStore());

  /**
   * A switch that was never stored counts as off.
   */
  isShowSplash = getStorage('is-show-splash') === true;
  sourceParseUrlRule = '';
  isShowPcAuthCodeLogin = true;
  isShowAppScanLogin = true;
  isShowCreditsCenterFreeTab = true;
  appVersionInfo: AppVersionInfo | null = null;

  constructor() {
    // `autoBind` keeps `this` intact when a method is passed on as a callback.
    makeAutoObservable(this, {}, { autoBind: true });
  }

  setShowSplash(isShown: boolean): void {
    this.isShowSplash = isShown;
    setStorage('is-show-splash', isShown);
  }

  setSourceParseUrlRule(rule: string): void {
    this.sourceParseUrlRule = rule;
  }

  setShowPcAuthCodeLogin(isShown: boolean): void {
    this.isShowPcAuthCodeLogin = isShown;
  }

  setShowAppScanLogin(isShown: boolean): void {
    this.isShowAppScanLogin = isShown;
    AliyunAuthStatic.setSameAccountLoginVisible(isShown);
  }

  setShowCreditsCenterFreeTab(isShown: boolean): void {
    this.isShowCreditsCenterFreeTab = isShown;
  }

  setAppVersionInfo(info: AppVersionInfo): void {
    this.appVersionInfo = info;
  }

  async getConfig(): Promise<void> {
    const config = await fetchCommonConfig();
    // Without an answer, the present values stay.
    if (config) this.take(config);
  }

  private take({ common_info, app_version_info }: CommonConfig): void {
    // A switch missing from the answer returns to its default instead of keeping its earlier
    // value.
    const info = common_info ?? {};
    this.setShowSplash(info.is_show_splash ?? false);
    this.setSourceParseUrlRule(info.source_parse_url_rule ?? '');
    this.setShowPcAuthCodeLogin(info.is_show_pc_auth_code_login ?? true);
    this.setShowAppScanLogin(info.is_show_app_scan_login ?? true);
    this.setShowCreditsCenterFreeTab(info.is_show_credits_center_free_tab ?? true);
    // Unlike the switches, earlier version information survives an answer without any.
    if (app_version_info) this.setAppVersionInfo(app_version_info);
  }
}
