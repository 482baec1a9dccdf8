/*
 * Builds the help texts of the quick float page from the device's details, and the text that a
 * feedback form starts with. With a reason, the help consists of the hints that match it; without
 * one, general sections are chosen by API level and maker. Unusable details become empty strings
 * early on and then drop out of the joined lines, and an API level of 0 means unknown throughout.
 */
import { DEVICE_CONSTANTS } from '@/services/device';

export interface QuickFloatNoticeBlock {
  deviceLine: string;
  sections: { title: string; items: string[] }[];
}

type Device = Partial<typeof DEVICE_CONSTANTS>;

/**
 * The keys are phrases searched for within the reason, not whole messages. Several can match, and
 * their hints appear in this order.
 */
const REASON_HINTS = Object.entries({
  系统版本过低: '系统版本不满足要求：可在设置中查看「关于手机」并尝试升级系统，或更换设备。',
  悬浮窗权限检测: '设置里搜索「显示在其他应用上层」并开启；若无此项多为系统限制。',
  下载管理器: '在应用管理中确认系统「下载」未被停用；精简系统可能没有该功能。',
  重新安装: '官方渠道重装；仍异常可清除应用数据后重登。',
  兼容性检查失败: '重启手机后再进本页；仍失败请截图顶部提示联系客服。',
});

/**
 * The first match wins, so the last pattern, which fits any name, has to stay last. An empty name
 * fits none of them and gets the fallback text in `generalSections`.
 */
const MAKER_HINTS: [RegExp, string][] = [
  [
    /xiaomi|redmi|poco|black\s*shark/i,
    '小米系：自启动允许本应用，省电选「无限制」，可多任务界面锁定。',
  ],
  [/huawei|honor/i, '华为/荣耀：应用启动管理允许后台；电池优化中设为不优化。'],
  [/oppo|realme|oneplus/i, 'OPPO / realme / 一加：耗电管理允许完全后台；必要时开启自启动。'],
  [/vivo|iqoo/i, 'vivo / iQOO：允许后台高耗电，关闭多余后台限制。'],
  [/samsung/i, '三星：电池 → 后台使用限制中，勿将本应用加入睡眠/深度休眠。'],
  [/./, '若悬浮球易被清理：在应用管理或电池设置中允许本应用后台活动。'],
];

/** Emulators and cheap phones report these words. */
const known = (detail = '') => (/^(unknown|generic)$/i.test(detail.trim()) ? '' : detail.trim());

/**
 * Leaves out empty parts together with their separator, so a device without a known brand is shown
 * by its model alone.
 */
const joined = (separator: string, ...parts: string[]) => parts.filter(Boolean).join(separator);

function reasonItems(reason: string): string[] {
  const hints = REASON_HINTS.filter(([phrase]) => reason.includes(phrase)).map(([, hint]) => hint);
  return [
    '页面顶部「设备不支持」为检测结果；问题解决后重新进入本页会自动再测。',
    ...(hints.length
      ? hints
      : ['请截图顶部说明联系客服，并告知本页顶部本机信息（或设置中的机型与版本）。']),
  ];
}

function permissionItems(apiLevel: number): string[] {
  if (!apiLevel) {
    return [
      '若前台服务通知异常或无法保存到相册：请到本应用「权限」中开启通知，并按系统提示允许存储或相册访问。',
    ];
  }
  // Checked from the highest level down: 34 gets the notification and media hints, 30 the media
  // hint, and 28 the plain storage hint. Android has asked for notifications as a permission of
  // their own since level 33.
  if (apiLevel >= 33) {
    return [
      '需允许本应用「通知」权限，前台服务提示才易正常显示。',
      '保存到相册需允许「照片和视频」等访问（按系统弹窗选择即可）。',
    ];
  }
  if (apiLevel >= 29) return ['保存到相册需允许存储或媒体相关权限（请在应用权限中开启）。'];
  return ['保存到相册：在权限设置中允许存储访问。'];
}

function clipboardItems(apiLevel: number): string[] {
  if (!apiLevel) {
    return [
      '若复制后没有反应：部分系统仅在前台或点击悬浮球时才可读剪贴板，请复制完整链接后再点一次悬浮球。',
    ];
  }
  // Since level 29, Android keeps apps in the background from reading the clipboard. Lower known
  // levels get no extra item.
  return apiLevel >= 29 ? ['仅停留在后台时可能读不到剪贴板，复制后请点击悬浮球触发。'] : [];
}

function generalSections({ manufacturer, brand, apiLevel: level }: Device, isIdentified: boolean) {
  // Accepts numbers and strings: 33 and '33' both give 33. A missing or unreadable level gives
  // NaN, which becomes 0.
  const apiLevel = Number.parseInt(`${level}`, 10) || 0;
  // Both names are searched, so a hint is found even if only one of them is known.
  const maker = joined(' ', known(manufacturer), known(brand));
  return [
    {
      title: '权限与设置',
      items: [
        '悬浮球不显示：设置 → 应用 → 本应用 → 开启「显示在其他应用上层」（部分机型在「特殊应用权限」）。',
        ...permissionItems(apiLevel),
      ],
    },
    {
      title: '使用方式',
      items: ['复制链接后，点击悬浮球触发解析与下载。', ...clipboardItems(apiLevel)],
    },
    {
      title: '后台与省电',
      items: [
        MAKER_HINTS.find(([words]) => words.test(maker))?.[1] ??
          '若悬浮球易被清理：请在应用管理或电池设置中允许本应用后台活动，并关闭自动限制后台类选项。',
      ],
    },
    {
      title: '常见情况',
      items: [
        '杀后台后球不见了：重新打开本 App，确认「悬浮下载」总开关为开。',
        '总开关关闭时不会出现悬浮球；状态栏常驻通知为前台服务正常表现。',
        isIdentified
          ? '仍有问题请联系客服，可说明本页顶部本机信息以便排查。'
          : '仍有问题请联系客服，可说明设置「关于手机」中的机型与版本以便排查。',
      ],
    },
  ];
}

/** If there is a reason why the ball cannot run, only returns the help for it. */
export function buildQuickFloatNoticeBlock(
  reason: string | null,
  device: Device = DEVICE_CONSTANTS,
): QuickFloatNoticeBlock {
  const version = known(device.systemVersion);
  const name = joined(' ', known(device.brand), known(device.model));
  const line = joined(' · ', name, version && `Android ${version}`);
  // An empty line also tells `generalSections` that the device is not identified, so its last item
  // sends the user to the phone's settings rather than to the top of the page.
  return {
    deviceLine:
      line ||
      '暂未能读取本机型号与系统版本，以下说明为通用指引；可在设置 → 关于手机中查看后反馈客服。',
    sections: reason
      ? [{ title: '关于当前提示', items: reasonItems(reason) }]
      : generalSections(device, !!line),
  };
}

export function buildQuickFloatFeedbackInitialContent(deviceLine: string): string {
  const { appVersion, appVersionCode } = DEVICE_CONSTANTS;
  return [
    '【入口】悬浮下载 / 注意事项',
    `【设备信息】${deviceLine}`,
    '【平台】Android',
    `【应用版本】${appVersion}${appVersionCode && ` (${appVersionCode})`}`,
    '',
    '【问题描述】',
    '',
  ].join('\n');
}
