/*
 * Lists the rows of the page's table by card and defines what a tap on each does. The view draws
 * the groups in this order and hands a tapped row to `openRow`, which records the tap, checks the
 * login where needed and then runs the row's action.
 */
import type { ImageSourcePropType } from 'react-native';
import { UmengEventId, UmengHelper } from '@/services/analytics';
import { navigate } from '@/services/navigation';
import { UserStore } from '@/services/user';
import { toKeFu } from '@/services/webPages';
import { ICONS, IMG_MINE_ACCOUNT_MANAGE, IMG_MINE_PC_AUTH_CODE } from '@/theme/pictures';
import { MineController } from './MineController';

/**
 * `key` is more than a React key: the table picks out special rows by it, and it is sent with the
 * analytics event. A renamed key must be followed up in both uses.
 */
export interface TableRow {
  key: string;
  picture: ImageSourcePropType;
  title: string;
  subtitle?: string;
  needsLogin?: boolean;
  open(): void;
}

/**
 * Keeps the accessor, not the controller. Rows call it on a tap, so importing the list doesn't ask
 * for the instance.
 */
const mine = MineController.shared;

export const ROW_GROUPS: TableRow[][] = [
  [
    {
      key: 'account',
      picture: IMG_MINE_ACCOUNT_MANAGE,
      title: '账号管理',
      subtitle: '管理绑定信息、退出与注销账号',
      needsLogin: true,
      open: () => navigate('AccountManage'),
    },
    {
      key: 'settings',
      picture: ICONS.setting_2,
      title: '功能设置',
      subtitle: '素材解析、保存与转码等自定义设置',
      needsLogin: true,
      open: () => navigate('Settings'),
    },
    {
      key: 'feedback',
      picture: ICONS.feedback_2,
      title: '反馈意见',
      subtitle: '帮助我们改进产品与服务',
      needsLogin: true,
      open: () => navigate('Feedback'),
    },
    {
      key: 'pcAuthCode',
      picture: IMG_MINE_PC_AUTH_CODE,
      title: '口令登录',
      subtitle: '生成口令用于桌面端/网页端登录',
      needsLogin: true,
      open: () => navigate('PcAuthCode'),
    },
  ],
  [
    {
      key: 'share',
      picture: ICONS.share_3,
      title: '分享好友',
      open: () => mine().didShareButtonClicked(),
    },
    { key: 'help', picture: ICONS.help_1, title: '帮助中心', open: () => navigate('HelpCenter') },
    { key: 'kf', picture: ICONS.kf_fill, title: '联系客服', open: toKeFu },
  ],
  [
    {
      key: 'upgrade',
      picture: ICONS.upgrade_1,
      title: '版本更新',
      open: () => mine().didUpgradeButtonClicked(),
    },
    {
      key: 'clear',
      picture: ICONS.delete_2,
      title: '清除缓存',
      open: () => mine().didClearCacheButtonClicked(),
    },
  ],
];

/**
 * `open` is taken off its row and called alone, so a row's action can't use `this`.
 */
export function openRow({ key, needsLogin, open }: TableRow): void {
  // Sent before the login check, so taps that end there are counted too.
  UmengHelper.onEvent(UmengEventId.EventClickMineItem, { item_key: key });
  // Rows without `needsLogin` skip `checkLogin` altogether.
  if (!needsLogin || UserStore.shared().checkLogin()) open();
}
